namespace Utils;

/// <summary>The letters for rarities, which are also the names of the badge sprites.</summary>
public enum RarityItemType
{
    D = 0,
    C = 1,
    B = 2,
    A = 3,
    S = 4,
    SS = 5,
    SSS = 6,
}
