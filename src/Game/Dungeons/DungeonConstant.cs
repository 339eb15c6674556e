namespace Gameplay.Dungeon;

/// <summary>The constants of the dungeons.</summary>
public static class DungeonConstant
{
    /// <summary>The time limit in seconds of a dungeon without a row in the table.</summary>
    public const float DEFAULT_DUNGEON_BOSS_TIME = 30;

    /// <summary>The run through the trait dungeon is won when its boss has reached this level.</summary>
    public const int DUNGEON_TRAIT_BOSS_MAX_LEVEL = 400;
}
