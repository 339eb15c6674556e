using Treasures;

namespace Artifact;

/// <summary>
/// The table of artifacts: their bonuses and skills, the conditions for buying them, and their prices.
/// </summary>
public sealed class ArtifactConfigData : IConfigData<ArtifactConfigData>
{
    private readonly Dictionary<int, (ArtifactUnlockCsv Unlock, BigNumber EnhanceBase, BigNumber EnhancePerLevel)> prices;
    private readonly Dictionary<int, ArtifactUnlockCsv> unlocksByKind;

    private ArtifactConfigData(Content content)
    {
        var rows = content.ReadTable("artifacts").Read(static row => (
            Artifact: TreasureCsv.Read<ArtifactType>(row),
            Price: (
                new ArtifactUnlockCsv(row["land"].Int, row["land_level"].Int, row["price"].Value(BigNumber.Parse)),
                row["enhance_base"].Value(BigNumber.Parse),
                row["enhance_per_level"].Value(BigNumber.Parse))));
        Artifacts = [.. rows.Select(static row => row.Artifact)];
        prices = rows.ToDictionary(static row => row.Artifact.Id, static row => row.Price);
        unlocksByKind = rows.DistinctBy(static row => row.Artifact.Kind)
            .ToDictionary(static row => row.Artifact.Kind, static row => row.Price.Item1);
    }

    /// <summary>All artifacts, grouped by kind.</summary>
    public IReadOnlyList<TreasureCsv> Artifacts { get; }

    public static ArtifactConfigData Load(Content content) => new(content);

    /// <summary>The conditions and the price of an artifact, or null if it doesn't exist.</summary>
    public ArtifactUnlockCsv? GetUnlockData(int artifactId) => prices.GetValueOrDefault(artifactId).Unlock;

    /// <summary>The conditions that unlock a kind of artifacts, which are those of its first artifact.</summary>
    public ArtifactUnlockCsv? GetUnlockDataByArtifactType(ArtifactType type) => unlocksByKind.GetValueOrDefault((int)type);

    /// <summary>
    /// Whether the levels of world lands unlock any kind of artifacts. Called very often, so it allocates nothing.
    /// </summary>
    public bool IsAnyKindUnlocked()
    {
        foreach (var unlock in unlocksByKind.Values)
        {
            if (unlock.IsMet)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>The price of raising an artifact to a level from the one before.</summary>
    public BigNumber GetArtifactEnhanceCost(int artifactId, int level)
    {
        var (_, basePrice, pricePerLevel) = prices[artifactId];
        return basePrice + (pricePerLevel * (level - 1));
    }
}
