namespace Diary.Message;

/// <summary>
/// The diary opens. Published when the main quest that leads to it is claimed, before that quest pays.
/// </summary>
public readonly record struct OpenDiaryMessage;
