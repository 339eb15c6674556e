namespace EventLetter.Message;

/// <summary>Letters were drawn. Published once granted, shown and saved.</summary>
public readonly record struct EventLetterOnGachaMessage;
