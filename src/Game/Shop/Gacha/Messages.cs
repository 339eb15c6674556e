namespace Gacha;

/// <summary>Items were summoned. Published after they are counted, saved and given.</summary>
public readonly record struct GachaMessage(GachaType GachaType, int NumberOfGacha);
