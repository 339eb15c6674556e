namespace PubSub;

/// <summary>The clock was ahead and is right again: it is an earlier day than it seemed to be.</summary>
public readonly record struct ClockSetBackMessage;
