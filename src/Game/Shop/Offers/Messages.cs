namespace FirstAdsBonus.Message;

/// <summary>The hero for the first ads has joined. Published once granted.</summary>
public readonly record struct ClaimFirstAdMessage;
