namespace Gameplay.Dungeon;

/// <summary>How far the player has come in each dungeon.</summary>
public sealed class DungeonService
{
    /// <summary>The level that the player is on.</summary>
    public int GetCurrentDungeonLevel(GameplayMode mode) => 1;
}
