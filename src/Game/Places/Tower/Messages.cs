namespace MiniGame.Message;

/// <summary>
/// The next floor of the tower is open. Published once the last one's rewards are collected and the new room is drawn.
/// </summary>
public readonly record struct MiniGameFloorUnlocked(int Floor);

/// <summary>The player has looked at what the last floor gave. Published when that view has closed.</summary>
public readonly record struct MiniGameNextStage;
