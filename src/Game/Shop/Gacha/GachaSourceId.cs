namespace Gacha;

/// <summary>The names of the batches in reports.</summary>
public static class GachaSourceId
{
    public const string GACHA_11 = "gacha_11";
    public const string GACHA_35 = "gacha_35";
    public const string GACHA_ADS = "gacha_ads";
}
