using Gameplay.Dungeon;

namespace Gameplay.Mode.Message;

/// <summary>
/// A dungeon was won, and its rewards are given and saved. Published by the dungeon service, for a sweep once for each
/// run, for the trait dungeon when its run ends, and never for the ring dungeon.
/// </summary>
public readonly record struct DungeonClearMessage(GameplayMode Mode);

/// <summary>
/// The time of a battle is up. Published by the countdown of that battle, on the scope of that dungeon or of the angry
/// giant, so that no other mode hears it.
/// </summary>
public readonly record struct DungeonRunOutOfTimeMessage;

/// <summary>The number of keys has changed, or a new day with new ads has begun. The dungeon sheets show it.</summary>
public readonly record struct ReloadSheetDungeonMessage;

/// <summary>The data of <c>dungeon_trait_level_change</c>: the boss of the trait dungeon has reached a level.</summary>
public readonly record struct DungeonTraitBossLevelChangeMessage(int Level);

/// <summary>The ring dungeon goes on to another step. Published by its game mode on its scope.</summary>
public readonly record struct RingDungeonStepMessage(RingDungeonStep Step);
