namespace UnlockFeature;

/// <summary>What unlocks a feature.</summary>
/// <param name="FeatureType">The feature.</param>
/// <param name="Icon">Its icon in the window that presents it.</param>
/// <param name="UnlockedContent">Whether a window presents the feature when it is unlocked.</param>
/// <param name="Conditions">The conditions, all of which must be met.</param>
public sealed record UnlockFeatureCsv(
    FeatureType FeatureType, string Icon, bool UnlockedContent, IReadOnlyList<UnlockConditionCsv> Conditions)
{
    public static UnlockFeatureCsv Read(TableRow row) => new(
        row.Key("feature").Enum<FeatureType>(),
        row["icon"].Text,
        row["unlocked_content"].Bool,
        row["conditions"].List(UnlockConditionCsv.Read));
}
