namespace Player;

/// <summary>The saved state of a hero that the player owns.</summary>
public sealed record PlayerHero : ISaved
{
    /// <summary>The id of the hero.</summary>
    public int HeroType { get; set; } = HeroConstant.HERO_DEFAULT;

    public int Level
    {
        get;
        set => field = Math.Clamp(value, 1, HeroConstant.HERO_LEVEL_MAX);
    } = 1;

    /// <summary>The experience gathered for the next level.</summary>
    public int HeroExpOwned { get; set; }

    public void Describe(SavedFields fields)
    {
        HeroType = fields.Value("hero_type", HeroType);
        Level = fields.Value("level", Level);
        HeroExpOwned = fields.Value("hero_exp_owned", HeroExpOwned);
    }
}
