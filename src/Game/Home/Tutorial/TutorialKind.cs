namespace Tutorial;

/// <summary>A kind of step: how it shows that it is done, and where the hand points meanwhile.</summary>
/// <param name="Type">The kind.</param>
public sealed record TutorialKind(TutorialType Type)
{
    /// <summary>Whether the player has done it, whenever that was.</summary>
    public Func<TutorialData, bool> IsDone { get; init; } = static _ => false;

    /// <summary>
    /// Whether the player has what it takes. Otherwise nothing points there, and whatever else waits goes first.
    /// </summary>
    public Func<TutorialData, bool> CanBeDone { get; init; } = static _ => true;

    /// <summary>Whether it ends the battle that goes on. Then the hand waits while the hero fights a boss.</summary>
    public bool LeavesBattle { get; init; }

    /// <summary>What tells that it is done now, where nothing remains that could be asked later.</summary>
    public Func<TutorialData, Action, ISubscription?>? Listen { get; init; }

    /// <summary>The hands that show the way, in the views that are there.</summary>
    public Func<IReadOnlyList<TutorialGuide>> MakeGuides { get; init; } = static () => [];
}
