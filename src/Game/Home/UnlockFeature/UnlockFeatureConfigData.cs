using System.Diagnostics.CodeAnalysis;

namespace UnlockFeature;

/// <summary>The table of features and their conditions. A feature without a row is always unlocked.</summary>
public sealed class UnlockFeatureConfigData : IConfigData<UnlockFeatureConfigData>
{
    private readonly Dictionary<FeatureType, UnlockFeatureCsv> unlockFeatureMap;

    public UnlockFeatureConfigData(IReadOnlyList<UnlockFeatureCsv> rows)
    {
        Rows = rows;
        unlockFeatureMap = rows.ToDictionary(static row => row.FeatureType);
    }

    /// <summary>All rows, in the order of the table.</summary>
    public IReadOnlyList<UnlockFeatureCsv> Rows { get; }

    public static UnlockFeatureConfigData Load(Content content) =>
        new(content.ReadTable("unlock_features").Read(UnlockFeatureCsv.Read));

    public bool TryGetUnlockFeatureData(FeatureType featureType, [NotNullWhen(true)] out UnlockFeatureCsv? data) =>
        unlockFeatureMap.TryGetValue(featureType, out data);
}
