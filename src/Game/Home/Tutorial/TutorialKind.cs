namespace Tutorial;

/// <summary>A kind of tutorial step: when it is done, and where the pointing hand points until then.</summary>
/// <param name="Type">The type of the step's goal.</param>
public sealed record TutorialKind(TutorialType Type)
{
    /// <summary>Returns whether the player has done the step, even before the tutorial.</summary>
    public Func<TutorialData, bool> IsDone { get; init; } = static _ => false;

    /// <summary>
    /// Returns whether the player can do the step now. If not, the hand is hidden, and waiting tutorials go first.
    /// </summary>
    public Func<TutorialData, bool> CanBeDone { get; init; } = static _ => true;

    /// <summary>Whether the step ends the current battle. If so, the hand is hidden during a boss fight.</summary>
    public bool LeavesBattle { get; init; }

    /// <summary>
    /// Called when the step begins. Returns a subscription for the time of the step, mostly to the event that completes
    /// it.
    /// </summary>
    public Func<TutorialData, Action, ISubscription?>? Listen { get; init; }

    /// <summary>Creates the guides that show the pointing hand in the views on the way to the goal.</summary>
    public Func<IReadOnlyList<TutorialGuide>> MakeGuides { get; init; } = static () => [];
}
