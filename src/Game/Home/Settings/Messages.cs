namespace Settings.Message;

/// <summary>The automatic sleep screen was switched on or off. Published once saved.</summary>
public readonly record struct ChangeSettingSleepMode(bool Value);

/// <summary>The player has a new name. Published once paid and saved.</summary>
public readonly record struct RenameMessage;
