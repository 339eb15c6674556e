namespace UnlockFeature.Message;

/// <summary>
/// These features have just opened. Published after a quest, a stage, a floor or a land made it so, and never empty.
/// </summary>
public readonly record struct UnlockNewFeatureMessage(IReadOnlyList<FeatureType> FeatureTypes);
