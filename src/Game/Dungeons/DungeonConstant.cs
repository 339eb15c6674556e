namespace Gameplay.Dungeon;

/// <summary>The rules that all dungeons share.</summary>
public static class DungeonConstant
{
    /// <summary>The seconds for a fight of which no table tells.</summary>
    public const float DEFAULT_DUNGEON_BOSS_TIME = 30;

    /// <summary>The level of its boss with which a run through the trait dungeon ends.</summary>
    public const int DUNGEON_TRAIT_BOSS_MAX_LEVEL = 400;
}
