namespace Diary.Message;

/// <summary>
/// The diary opens. Published when the main quest that leads to it is claimed, before that quest pays.
/// </summary>
public readonly record struct OpenDiaryMessage;

/// <summary>The diary has opened, or its time is over. Published by the diary service once each time.</summary>
public readonly record struct UpdateDiaryMessage(bool IsOpen);
