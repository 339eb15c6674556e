namespace EventLetter.Message;

/// <summary>The player has drawn a prize, and got it.</summary>
public readonly record struct EventLetterOnGachaMessage;

/// <summary>The player has exchanged letters for tickets.</summary>
public readonly record struct EventLetterOnExchangeMessage;
