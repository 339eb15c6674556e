namespace PubSub;

/// <summary>The current day is earlier than before, because the clock was ahead and has been corrected.</summary>
public readonly record struct ClockSetBackMessage;
