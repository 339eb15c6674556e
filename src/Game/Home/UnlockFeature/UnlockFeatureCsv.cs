namespace UnlockFeature;

/// <summary>A row of the table of features: what unlocks the feature, and how it is presented then.</summary>
/// <param name="FeatureType">The feature.</param>
/// <param name="Icon">The key of the picture in <see cref="ModalOnUnlockFeature"/>.</param>
/// <param name="IsPresented">Whether a modal presents the feature when it is unlocked.</param>
/// <param name="Conditions">The conditions, all of which must be met.</param>
public sealed record UnlockFeatureCsv(
    FeatureType FeatureType, string Icon, bool IsPresented, IReadOnlyList<UnlockConditionCsv> Conditions)
{
    public static UnlockFeatureCsv Read(TableRow row) => new(
        row.Key("feature").Enum<FeatureType>(),
        row["icon"].Text,
        row["unlocked_content"].Bool,
        row["conditions"].List(UnlockConditionCsv.Read));
}
