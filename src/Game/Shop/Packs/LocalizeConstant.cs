namespace Localize;

/// <summary>The texts of the shop.</summary>
public static partial class LocalizeConstant
{
    public const string SHOP_PACKS = "shop_packs";
    public const string SHOP_DEALS = "shop_deals";
    public const string SHOP_SPECIAL = "shop_special";
    public const string SHOP_FEATURES = "shop_features";
    public const string SHOP_REMOVE_ADS = "shop_remove_ads";
    public const string REMOVE_ADS_DES = "remove_ads_des";
    public const string REMOVE_ADS_LEFT_X = "remove_ads_left_x";
    public const string NEW_DEALS_IN = "new_deals_in";
    public const string PACK_DAILY_X = "pack_daily_x";
    public const string PACK_WEEKLY_X = "pack_weekly_x";
    public const string PACK_ONCE = "pack_once";

    /// <summary>The explanation of a permanent pack, by its type.</summary>
    public const string ABOUT_PACK_X = "about_pack_{0}";
}
