namespace PubSub;

/// <summary>The current day is earlier than before, because the clock was set back or corrected.</summary>
/// <remarks><see cref="TimeService.CorrectSavedTime"/> corrects times that were saved while the clock was ahead.</remarks>
public readonly record struct ClockSetBackMessage;
