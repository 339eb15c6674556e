namespace Artifact;

/// <summary>The conditions and the price for buying an artifact.</summary>
/// <param name="LandIdRequire">The id of the land that has to reach a level.</param>
/// <param name="LandLevelRequire">That level.</param>
/// <param name="BuyCost">The price in soul.</param>
public sealed record ArtifactUnlockCsv(int LandIdRequire, int LandLevelRequire, BigNumber BuyCost)
{
    /// <summary>Whether the land has reached the level.</summary>
    public bool IsMet => PlayerService.WorldLandService.GetPlayerLand(LandIdRequire)?.Level >= LandLevelRequire;
}
