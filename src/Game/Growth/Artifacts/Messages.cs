namespace Artifact.Message;

/// <summary>An artifact was bought. Published once saved, right before the lasting bonuses are summed.</summary>
public readonly record struct ArtifactUnlockMessage;

/// <summary>An artifact was equipped. Published after the artifact skills have changed.</summary>
public readonly record struct ArtifactEquippedMessage;

/// <summary>
/// An artifact has risen in level. Published once paid and saved, right before the lasting bonuses are summed.
/// </summary>
public readonly record struct ArtifactEnhanceMessage;
