namespace UI.Model;

/// <summary>What a player with too old a game is told.</summary>
public readonly record struct ForceUpdateData(string OldVersion, string NewVersion);
