namespace Diary.Message;

/// <summary>
/// Published to open the diary, when the main quest that leads to it is claimed or a later
/// one, before its rewards are given.
/// </summary>
public readonly record struct OpenDiaryMessage;
