namespace Player;

/// <summary>The heroes and what they are.</summary>
public sealed class HeroService
{
    /// <summary>Four heroes of each rank, in the order of their ids.</summary>
    public HeroRarityType GetHeroRarity(int heroId) => (HeroRarityType)Math.Clamp((heroId - 101) / 4, 0, 2);
}
