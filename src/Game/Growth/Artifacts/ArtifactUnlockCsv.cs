namespace Artifact;

/// <summary>What it takes to buy an artifact.</summary>
/// <param name="LandIdRequire">The land that has to be grown.</param>
/// <param name="LandLevelRequire">How far.</param>
/// <param name="BuyCost">The price in soul.</param>
public sealed record ArtifactUnlockCsv(int LandIdRequire, int LandLevelRequire, BigNumber BuyCost)
{
    /// <summary>Whether the land has grown so far.</summary>
    public bool IsMet => PlayerService.WorldLandService.GetPlayerLand(LandIdRequire)?.Level >= LandLevelRequire;
}
