namespace Artifact.Message;

/// <summary>The player has bought an artifact. Published right before all bonuses are summed again.</summary>
public readonly record struct ArtifactUnlockMessage;

/// <summary>The player has equipped an artifact. Published after the artifact skills have changed.</summary>
public readonly record struct ArtifactEquippedMessage;

/// <summary>An artifact has gained a level. Published right before all bonuses are summed again.</summary>
public readonly record struct ArtifactEnhanceMessage;
