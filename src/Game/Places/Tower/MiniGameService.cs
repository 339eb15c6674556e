namespace MiniGame;

/// <summary>The player's way up the tower.</summary>
public sealed class MiniGameService
{
    /// <summary>The floor that the player is on.</summary>
    public int GetFloor() => 1;
}
