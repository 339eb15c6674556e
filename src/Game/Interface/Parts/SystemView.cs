namespace UI;

/// <summary>A view of an external service, such as an ad, above the game. Only the code that opened it closes it.</summary>
public abstract class SystemView : Activity
{
    /// <summary>Called when the player presses the back key, or wants to close the view in another way.</summary>
    public abstract void RequestClose();
}
