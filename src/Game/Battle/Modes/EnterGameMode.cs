namespace Gameplay.Message;

/// <summary>
/// Published by the mode controller when a mode has opened, after <c>SkillRemoveAllActiveObjectMessage</c> and
/// <c>SkillRefreshColldownNewModeMessage</c>.
/// </summary>
public readonly record struct EnterGameMode(GameplayMode GameplayMode);
