namespace UnlockFeature;

/// <summary>Knows which features are open to the player.</summary>
public sealed class UnlockFeatureService
{
    /// <summary>Whether a feature is open. What no rule closes always is, and there are no rules yet.</summary>
    public bool IsUnlocked(FeatureType featureType) => featureType != FeatureType.none;

    /// <summary>The same, with what the player is told about a closed one.</summary>
    public UnlockFeatureMessage GetUnlockFeatureData(FeatureType featureType) => new(IsUnlocked(featureType), "");
}
