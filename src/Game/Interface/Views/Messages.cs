namespace UI.Message;

/// <summary>
/// The main menu is free of sheets, or no longer. Published by the menu bar before the sheet itself moves.
/// </summary>
public readonly record struct InMainMenu(bool Value);

/// <summary>The player has seen a reward. Published when its view has closed or begins to fade.</summary>
public readonly record struct ClosePopUpReward;

/// <summary>The hero's power is another than the one shown last. Published by the note that shows the change.</summary>
public readonly record struct UpdatePowerMessage(BigNumber Value);

/// <summary>A hero has gained levels. Published once the points for them are granted.</summary>
public readonly record struct UpdateLevelMessage;

/// <summary>A view that was to open could not be made. Published by the container that tried.</summary>
public readonly record struct ViewFailedMessage(Enum Key);
