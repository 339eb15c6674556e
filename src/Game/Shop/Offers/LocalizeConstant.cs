namespace Localize;

/// <summary>The keys of the texts for offers outside of the shop.</summary>
public static partial class LocalizeConstant
{
    public const string TO_SHOP = "to_shop";
    public const string EVENT_PACK_TITLE = "event_pack_title";
    public const string EVENT_PACK_DES = "event_pack_des";
    public const string SURPRISE_GIFT_TITLE = "surprise_gift_title";
    public const string SURPRISE_GIFT_ASK = "surprise_gift_ask";
    public const string SURPRISE_GIFT_DES_X = "surprise_gift_des_x";
    public const string FIRST_PURCHASE_DES_X = "first_purchase_des_x";
    public const string FIRST_PURCHASE_DONE_X = "first_purchase_done_x";
    public const string FIRST_AD_TITLE = "first_ad_title";
    public const string FIRST_AD_DES_X_Y = "first_ad_des_x_y";
}
