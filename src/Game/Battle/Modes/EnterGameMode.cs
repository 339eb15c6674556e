namespace Gameplay.Message;

/// <summary>
/// A mode is open. Published by the mode controller as the last of three: skills vanish, skills are ready, the mode is
/// entered.
/// </summary>
public readonly record struct EnterGameMode(GameplayMode GameplayMode);
