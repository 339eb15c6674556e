namespace Gameplay.Dungeon;

/// <summary>The difficulties of the fights in the ring dungeon.</summary>
public enum DungeonRingDifficultMode
{
    hard = 0,
    normal = 1,
}
