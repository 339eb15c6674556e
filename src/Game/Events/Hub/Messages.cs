namespace Events.Message;

/// <summary>The cloud has told when events run. Who needed that and did not know looks again.</summary>
public readonly record struct EventTimesMessage;
