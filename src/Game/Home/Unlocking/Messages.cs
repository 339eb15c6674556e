namespace UnlockFeature.Message;

/// <summary>
/// These features have just opened. Published after a quest, a stage, a floor or a land made it so, and never empty.
/// </summary>
public readonly record struct UnlockNewFeatureMessage(IReadOnlyList<FeatureType> FeatureTypes);

/// <summary>Whether a feature is open, and what still has to happen if it is not.</summary>
public sealed record UnlockFeatureMessage(bool IsUnlocked, string UnlockLocalizedMessage);
