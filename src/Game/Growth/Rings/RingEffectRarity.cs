namespace Ring;

/// <summary>The rarities of the effects that the ring dungeon offers.</summary>
public enum RingEffectRarity
{
    D = 0,
    C = 1,
    B = 2,
    A = 3,
    S = 4,
}
