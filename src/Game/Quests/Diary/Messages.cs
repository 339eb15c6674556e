namespace Diary.Message;

/// <summary>
/// Published to open the diary, when the main quest that unlocks it or a later one is claimed, before the rewards of that
/// quest are given.
/// </summary>
public readonly record struct OpenDiaryMessage;
