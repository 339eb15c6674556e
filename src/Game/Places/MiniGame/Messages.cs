namespace MiniGame.Message;

/// <summary>
/// The player has reached a new floor of the mini game. Published after the rewards of the last floor were given and
/// the webs of the new one were created.
/// </summary>
public readonly record struct MiniGameFloorUnlocked(int Floor);

/// <summary>The modal with the rewards of the last floor was closed.</summary>
public readonly record struct MiniGameNextStage;
