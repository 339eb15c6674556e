namespace Events.Message;

/// <summary>Published when the schedules of the events have been loaded or replaced.</summary>
public readonly record struct EventTimesMessage;
