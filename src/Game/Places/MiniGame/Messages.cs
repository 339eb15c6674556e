namespace MiniGame.Message;

/// <summary>
/// The next floor of the tower is open. Published once the last one's rewards are collected and the new room is drawn.
/// </summary>
public readonly record struct MiniGameFloorUnlocked(int Floor);

/// <summary>The window with the rewards of the last floor was closed.</summary>
public readonly record struct MiniGameNextStage;
