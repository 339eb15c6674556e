namespace Events.Message;

/// <summary>The schedules of the events were loaded or replaced.</summary>
public readonly record struct EventTimesMessage;
