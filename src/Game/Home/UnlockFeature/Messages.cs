namespace UnlockFeature.Message;

/// <summary>
/// These features have just been unlocked by a quest, a stage, a floor or a land. The list is empty if features were
/// only locked again, because a developer has reset the player's progress.
/// </summary>
public readonly record struct UnlockNewFeatureMessage(IReadOnlyList<FeatureType> FeatureTypes);

/// <summary>Whether a feature is unlocked, and if not, a text for the player that says what unlocks it.</summary>
public sealed record UnlockFeatureMessage(bool IsUnlocked, string UnlockLocalizedMessage);
