namespace EventLetter.Message;

/// <summary>A prize was drawn. Published once granted, shown and saved.</summary>
public readonly record struct EventLetterOnGachaMessage;

/// <summary>Letters became tickets. Published once that is saved.</summary>
public readonly record struct EventLetterOnExchangeMessage;
