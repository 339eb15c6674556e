namespace Trait;

/// <summary>The rarities of traits, the best first.</summary>
public enum TraitRarity
{
    SS = 0,
    S = 1,
    A = 2,
    B = 3,
    C = 4,
    D = 5,
    E = 6,
}
