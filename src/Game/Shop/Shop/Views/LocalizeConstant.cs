namespace Localize;

/// <summary>The tabs of the shop.</summary>
public static partial class LocalizeConstant
{
    public const string SHOP_PACKS = "shop_packs";
    public const string SHOP_DEALS = "shop_deals";
    public const string SHOP_SPECIAL = "shop_special";
}
