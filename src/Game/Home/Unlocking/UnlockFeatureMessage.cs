namespace UnlockFeature;

/// <summary>Whether a feature is open, and what still has to happen if it is not.</summary>
public sealed record UnlockFeatureMessage(bool IsUnlocked, string UnlockLocalizedMessage);
