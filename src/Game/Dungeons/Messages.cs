using Gameplay.Dungeon;

namespace Gameplay.Mode.Message;

/// <summary>
/// A run through a dungeon has given its rewards: when it was won, in the trait dungeon also when the hero died or the
/// time was up. A sweep (runs without a fight) publishes this for each run. Never published for the ring dungeon.
/// </summary>
public readonly record struct DungeonClearMessage(GameplayMode Mode);

/// <summary>
/// The time of a battle is up. Published by its mode, on the scope of that dungeon or of the Angry Giant event, so that
/// other modes don't receive it.
/// </summary>
public readonly record struct DungeonRunOutOfTimeMessage;

/// <summary>The number of keys has changed, or a new day with new ads has begun. The dungeon sheets show it.</summary>
public readonly record struct ReloadSheetDungeonMessage;

/// <summary>The data of <c>dungeon_trait_level_change</c>: the boss of the trait dungeon has reached a level.</summary>
public readonly record struct DungeonTraitBossLevelChangeMessage(int Level);

/// <summary>The ring dungeon has begun another step. Published by its game mode on its scope.</summary>
public readonly record struct RingDungeonStepMessage(RingDungeonStep Step);
