namespace Gacha;

/// <summary>So many things were summoned. Published once counted, saved and granted.</summary>
public readonly record struct GachaMessage(GachaType GachaType, int NumberOfGacha);
