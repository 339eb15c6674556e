namespace UI;

/// <summary>What the machine shows above the game. Whoever opened it closes it; the player only says that they leave.</summary>
public abstract class OutsideView : Activity
{
    /// <summary>The player wants back to the game.</summary>
    public abstract void Leave();
}
