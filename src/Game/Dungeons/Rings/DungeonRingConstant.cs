namespace Gameplay.Dungeon;

/// <summary>The rules of a run through the ring dungeon.</summary>
public static class DungeonRingConstant
{
    public const int CARD_NUMBER = 3;
    public const int MAX_FLOOR = 15;

    /// <summary>How many heroes can support a run.</summary>
    public const int HERO_NUMBER = 5;

    /// <summary>How many ads for new cards there are on each floor, before the bonus of members.</summary>
    public const int REFRESH_CARD_NUMBER = 1;
}
