namespace Gameplay.Dungeon;

/// <summary>The two roads through the ring dungeon.</summary>
public enum DungeonRingDifficultMode
{
    hard = 0,
    normal = 1,
}
