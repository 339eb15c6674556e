namespace Diary.Message;

/// <summary>
/// The diary opens. Published when the main quest that leads to it is claimed, before that quest pays.
/// </summary>
public readonly record struct OpenDiaryMessage;

/// <summary>
/// A second of the diary has passed, or its time is over. Published by the diary service as long as it is open, and
/// once when it closes.
/// </summary>
public readonly record struct UpdateDiaryMessage(bool IsOpen);
