namespace Player;

/// <summary>The rarities of heroes.</summary>
public enum HeroRarityType
{
    A = 0,
    S = 1,
    SS = 2,
}
