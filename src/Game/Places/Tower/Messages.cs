namespace MiniGame.Message;

/// <summary>
/// The next floor of the tower is open. Published once the last one's rewards are collected and the new room is drawn.
/// </summary>
public readonly record struct MiniGameFloorUnlocked(int Floor);

/// <summary>The player has looked at what the last floor gave. Published when that view has closed.</summary>
public readonly record struct MiniGameNextStage;

/// <summary>
/// The cells that a tool would open light up, or go dark. Published by the cell or tool under the player's finger.
/// </summary>
public readonly record struct MiniGameShowHighlight(bool Value);
