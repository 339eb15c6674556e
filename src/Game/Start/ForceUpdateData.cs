namespace UI.Model;

/// <summary>The versions that <see cref="ActivityForceUpdate"/> shows.</summary>
public readonly record struct ForceUpdateData(string OldVersion, string NewVersion);
