namespace Player;

/// <summary>The ranks of heroes.</summary>
public enum HeroRarityType
{
    A = 0,
    S = 1,
    SS = 2,
}
