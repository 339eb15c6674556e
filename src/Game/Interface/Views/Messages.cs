namespace UI.Message;

/// <summary>Whether no sheet is open on the main screen. Published by the menu bar when sheets open or close.</summary>
public readonly record struct InMainMenu(bool Value);

/// <summary>The player has seen a reward. Published when its view has closed, or when its toast has appeared.</summary>
public readonly record struct ClosePopUpReward;

/// <summary>The hero's power has changed. Published by the toast that shows the change.</summary>
public readonly record struct UpdatePowerMessage(BigNumber Value);

/// <summary>A hero has gained levels. Published after their mastery or ascension points were granted.</summary>
public readonly record struct UpdateLevelMessage;

/// <summary>A view could not be created. Published by the container that tried to open it.</summary>
public readonly record struct ViewFailedMessage(Enum Key);
