namespace Settings.Message;

/// <summary>Falling asleep by itself was switched on or off. Published once saved.</summary>
public readonly record struct ChangeSettingSleepMode(bool Value);

/// <summary>The player has a new name. Published once paid and saved.</summary>
public readonly record struct RenameMessage;
