namespace FirstAdsBonus.Message;

/// <summary>Published after the player has received the hero for the first ads.</summary>
public readonly record struct ClaimFirstAdMessage;
