namespace Settings.Message;

/// <summary>The automatic sleep mode was switched on or off.</summary>
public readonly record struct ChangeSettingSleepMode(bool Value);

/// <summary>The player has a new name.</summary>
public readonly record struct RenameMessage;
