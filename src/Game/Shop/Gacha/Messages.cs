namespace Gacha;

/// <summary>Published after items were summoned, counted and given to the player.</summary>
public readonly record struct GachaMessage(GachaType GachaType, int NumberOfGacha);
