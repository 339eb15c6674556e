namespace UnlockFeature.Message;

/// <summary>
/// These features have just been unlocked by a quest, a stage, a floor or a land. None are listed if features were only
/// locked again, because a developer has reset progress.
/// </summary>
public readonly record struct UnlockNewFeatureMessage(IReadOnlyList<FeatureType> FeatureTypes);

/// <summary>Whether a feature is unlocked and, if not, the text that tells players what unlocks it.</summary>
public sealed record UnlockFeatureMessage(bool IsUnlocked, string UnlockLocalizedMessage);
