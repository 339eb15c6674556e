namespace Shop;

/// <summary>When a pack can be bought again.</summary>
public enum ShopResetType
{
    none = 0,
    daily = 1,
    weekly = 2,
}
