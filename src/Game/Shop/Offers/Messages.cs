namespace FirstAdsBonus.Message;

/// <summary>The hero for the first ads has joined. Published by the offer once granted and shown.</summary>
public readonly record struct ClaimFirstAdMessage;
