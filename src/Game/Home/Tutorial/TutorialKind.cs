namespace Tutorial;

/// <summary>A kind of tutorial step: how to know that it is done, and where the hand points until then.</summary>
/// <param name="Type">The type of its goal.</param>
public sealed record TutorialKind(TutorialType Type)
{
    /// <summary>Whether the player has done the step, even before the tutorial.</summary>
    public Func<TutorialData, bool> IsDone { get; init; } = static _ => false;

    /// <summary>
    /// Whether the player can do the step now. If not, the hand is hidden, and other tutorials that wait go first.
    /// </summary>
    public Func<TutorialData, bool> CanBeDone { get; init; } = static _ => true;

    /// <summary>Whether the step ends the current battle. Then the hand is hidden during a boss fight.</summary>
    public bool LeavesBattle { get; init; }

    /// <summary>Subscribes to the event that completes the step, if <see cref="IsDone"/> cannot tell later.</summary>
    public Func<TutorialData, Action, ISubscription?>? Listen { get; init; }

    /// <summary>Creates the guides that show the hand in the views on the way to the goal.</summary>
    public Func<IReadOnlyList<TutorialGuide>> MakeGuides { get; init; } = static () => [];
}
