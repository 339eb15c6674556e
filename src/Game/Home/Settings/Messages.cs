namespace Settings.Message;

/// <summary>The automatic sleep mode was switched on or off.</summary>
public readonly record struct ChangeSettingSleepMode(bool Value);

/// <summary>The player has paid for a new name and has got it.</summary>
public readonly record struct RenameMessage;
