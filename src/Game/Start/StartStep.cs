namespace Start;

/// <summary>A step of the start.</summary>
/// <param name="Stage">The stage to which the step belongs.</param>
/// <param name="Name">The name in the log.</param>
/// <param name="Run">Runs the step. Any exception means that it has failed.</param>
public sealed record StartStep(StartStage Stage, string Name, Func<Task> Run)
{
    private readonly double? timeout;

    public StartStep(StartStage stage, string name, Action run)
        : this(stage, name, () =>
        {
            run();
            return Task.CompletedTask;
        })
    {
    }

    /// <summary>The timeout in seconds. With 0 the step runs in the background, and the start does not wait for it.</summary>
    public double Timeout
    {
        get => timeout ?? (IsOptional ? 3 : 20);
        init => timeout = value;
    }

    /// <summary>
    /// Whether the step begins right after the stage Opening. The start waits for it when it reaches its place in the
    /// list.
    /// </summary>
    public bool IsEarly { get; init; }

    /// <summary>Whether the start continues if the step fails. Otherwise it is repeated after a message.</summary>
    public bool IsOptional { get; init; }

    /// <summary>
    /// The text key of the message when the step fails. Only steps that load the player's progress should mention it,
    /// so that others don't worry players.
    /// </summary>
    public string FailureMessage { get; init; } = LocalizeConstant.START_FAILS;
}
