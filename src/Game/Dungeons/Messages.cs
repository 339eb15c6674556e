using Gameplay.Dungeon;

namespace Gameplay.Mode.Message;

/// <summary>
/// A dungeon was beaten, and what it pays was granted and saved. Published by the dungeon service, for a sweep once for
/// each run, for the trait dungeon when its run ends.
/// </summary>
public readonly record struct DungeonClearMessage(GameplayMode Mode);

/// <summary>
/// The time of a battle is up. Published by the countdown of that battle, on the scope of that dungeon or of the angry
/// giant, so that no other mode hears it.
/// </summary>
public readonly record struct DungeonRunOutOfTimeMessage;

/// <summary>
/// There are other keys than before, or a new day with its ads. The dungeon sheets show them again.
/// </summary>
public readonly record struct ReloadSheetDungeonMessage;

/// <summary>Comes with <c>dungeon_trait_level_change</c>: the boss of the trait dungeon has reached a level.</summary>
public readonly record struct DungeonTraitBossLevelChangeMessage(int Level);

/// <summary>The player does something else in the ring dungeon now. Published by its mode on its scope.</summary>
public readonly record struct RingDungeonStepMessage(RingDungeonStep Step);
