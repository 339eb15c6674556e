namespace UnlockFeature;

/// <summary>When a feature opens.</summary>
/// <param name="FeatureType">The feature.</param>
/// <param name="Icon">Its picture when it presents itself.</param>
/// <param name="UnlockedContent">Whether it presents itself when it opens; otherwise it is just there.</param>
/// <param name="Conditions">All that must be true.</param>
public sealed record UnlockFeatureCsv(
    FeatureType FeatureType, string Icon, bool UnlockedContent, IReadOnlyList<UnlockConditionCsv> Conditions)
{
    public static UnlockFeatureCsv Read(TableRow row) => new(
        row.Key("feature").Enum<FeatureType>(),
        row["icon"].Text,
        row["unlocked_content"].Bool,
        row["conditions"].List(UnlockConditionCsv.Read));
}
