namespace UI;

/// <summary>A view of the system above the game, such as an ad. Its opener closes it, not the player.</summary>
public abstract class SystemView : Activity
{
    /// <summary>Called when the player wants to return to the game.</summary>
    public abstract void Leave();
}
