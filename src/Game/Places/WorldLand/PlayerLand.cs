namespace WorldLand;

/// <summary>The saved state of a land that the player has unlocked.</summary>
public sealed class PlayerLand : ISaved
{
    public int LandId { get; set; }

    public int Level { get; set; } = WorldLandConstant.LAND_LEVEL_DEFAULT;

    /// <summary>The hero who lives on the land, or <see cref="WorldLandConstant.HERO_BINDING_NONE"/>.</summary>
    public int HeroBinding { get; set; } = WorldLandConstant.HERO_BINDING_NONE;

    /// <summary>The soul that the land has earned since the player last collected it.</summary>
    public BigNumber IdleSoul { get; set; }

    public bool IsInhabited => HeroBinding != WorldLandConstant.HERO_BINDING_NONE;

    public void Describe(SavedFields fields)
    {
        LandId = fields.Value("land_id", LandId);
        Level = fields.Value("level", Level);
        HeroBinding = fields.Value("hero_binding", HeroBinding);
        IdleSoul = fields.Value("idle_soul", IdleSoul);
    }
}
