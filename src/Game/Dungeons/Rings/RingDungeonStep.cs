namespace Gameplay.Dungeon;

/// <summary>What the player does in the ring dungeon.</summary>
public enum RingDungeonStep
{
    /// <summary>Nothing yet: it opens.</summary>
    none,

    /// <summary>Three cards lie there.</summary>
    choose,
    fight,

    /// <summary>Nobody is there. The floor is won by sitting down for a moment.</summary>
    rest,

    /// <summary>The run is over, and its ring is shown.</summary>
    result,
}
