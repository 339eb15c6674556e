namespace Start;

/// <summary>One thing that happens while the game starts.</summary>
/// <param name="Stage">The part of the way that it belongs to.</param>
/// <param name="Name">What the log calls it.</param>
/// <param name="Run">Does it. Whatever it throws is a failure.</param>
public sealed record StartStep(StartStage Stage, string Name, Func<Task> Run)
{
    private readonly double? seconds;

    public StartStep(StartStage stage, string name, Action run)
        : this(stage, name, () =>
        {
            run();
            return Task.CompletedTask;
        })
    {
    }

    /// <summary>The longest that the player waits for it before it counts as failed; 0 lets it run beside the others.</summary>
    public double Seconds
    {
        get => seconds ?? (IsOptional ? 3 : 20);
        init => seconds = value;
    }

    /// <summary>Whether it begins as soon as there are texts, and is only waited for in its turn.</summary>
    public bool IsEarly { get; init; }

    /// <summary>Whether the game goes on without it when it fails. Else the player is told, and it is tried again.</summary>
    public bool IsOptional { get; init; }

    /// <summary>What the player is asked then. Only who reads their progress may worry them about it.</summary>
    public string Question { get; init; } = LocalizeConstant.START_FAILS;
}
