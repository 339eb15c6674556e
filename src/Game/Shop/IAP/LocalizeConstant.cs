namespace Localize;

/// <summary>The texts of the store. {0} stands for a product, or for the number of a reason.</summary>
public static partial class LocalizeConstant
{
    public const string STORE_NAME = "store_name";
    public const string STORE_FOR = "store_for";
    public const string STORE_TOTAL = "store_total";
    public const string STORE_BUY = "store_buy";
    public const string STORE_PRETENDS = "store_pretends";
    public const string STORE_PURSE = "store_purse";
    public const string STORE_PURSE_DES_X = "store_purse_des_x";
    public const string PRODUCT_NAME = "product_{0}";
    public const string PURCHASE_FAILED = "purchase_failed_{0}";
}
