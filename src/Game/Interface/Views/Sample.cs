namespace ScreenNavigator;

/// <summary>A state of a view to look at: what it is opened with, and what must be true before.</summary>
/// <param name="Name">One word or two, such as long text.</param>
/// <param name="Arguments">What its opener would give it.</param>
public sealed record Sample(string Name, params object[] Arguments)
{
    /// <summary>Brings the game into that state; called right before the view opens.</summary>
    public Action? Prepare { get; init; }

    /// <summary>How long it is watched before the picture is taken.</summary>
    public double Seconds { get; init; } = 1;
}
