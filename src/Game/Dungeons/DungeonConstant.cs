namespace Gameplay.Dungeon;

/// <summary>The rules that all dungeons share.</summary>
public static class DungeonConstant
{
    /// <summary>The seconds for a fight whose table has no time.</summary>
    public const float DEFAULT_DUNGEON_BOSS_TIME = 30;

    /// <summary>The run through the trait dungeon is won when its boss has reached this level.</summary>
    public const int DUNGEON_TRAIT_BOSS_MAX_LEVEL = 400;
}
