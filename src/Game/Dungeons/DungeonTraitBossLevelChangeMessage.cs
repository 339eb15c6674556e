namespace Gameplay.Dungeon;

/// <summary>Comes with <c>dungeon_trait_level_change</c>: the boss of the trait dungeon has reached a level.</summary>
public readonly record struct DungeonTraitBossLevelChangeMessage(int Level);
