namespace EventLetter.Message;

/// <summary>Published when a prize was drawn, after it is given.</summary>
public readonly record struct EventLetterOnGachaMessage;

/// <summary>Published when letters were exchanged for tickets.</summary>
public readonly record struct EventLetterOnExchangeMessage;
