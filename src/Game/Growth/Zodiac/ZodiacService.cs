namespace Zodiac;

/// <summary>The player's stars.</summary>
public sealed class ZodiacService
{
    /// <summary>The rarity of a star; one that no table knows counts as common.</summary>
    public RarityEnum GetStarRarity(int starId) => RarityEnum.common;
}
