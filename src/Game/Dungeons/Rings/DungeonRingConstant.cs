namespace Gameplay.Dungeon;

/// <summary>The rules of a run through the ring dungeon.</summary>
public static class DungeonRingConstant
{
    public const int CARD_NUMBER = 3;
    public const int MAX_FLOOR = 15;

    /// <summary>The maximum number of supporting heroes.</summary>
    public const int HERO_NUMBER = 5;

    /// <summary>The number of ads for new cards on each floor, without the bonus of the membership.</summary>
    public const int REFRESH_CARD_NUMBER = 1;
}
