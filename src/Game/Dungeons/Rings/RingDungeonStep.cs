namespace Gameplay.Dungeon;

/// <summary>The steps of the ring dungeon.</summary>
public enum RingDungeonStep
{
    /// <summary>The dungeon is opening.</summary>
    none,

    /// <summary>The player selects one of three cards.</summary>
    choose,
    fight,

    /// <summary>A floor without enemies, which is won when its time is over.</summary>
    rest,

    /// <summary>The run is over, and its ring is shown.</summary>
    result,
}
