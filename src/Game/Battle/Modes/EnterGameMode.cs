namespace Gameplay.Message;

/// <summary>
/// Published by <see cref="GameplayModeController"/> when a game mode has opened, after
/// <c>SkillRemoveAllActiveObjectMessage</c> and <c>SkillRefreshColldownNewModeMessage</c>.
/// </summary>
public readonly record struct EnterGameMode(GameplayMode GameplayMode);
