namespace ScreenNavigator;

/// <summary>An example of a view for developers: its arguments, and the state that the game must be in.</summary>
/// <param name="Name">A short name, such as "long text".</param>
/// <param name="Arguments">The arguments with which the view is opened.</param>
public sealed record Sample(string Name, params object[] Arguments)
{
    /// <summary>Brings the game into that state; called right before the view opens.</summary>
    public Action? Prepare { get; init; }

    /// <summary>The seconds between opening the view and taking the screenshot.</summary>
    public double Seconds { get; init; } = 1;
}
