namespace EventAngryGiant;

/// <summary>What the next refresh of the shop costs.</summary>
public enum RefreshShopType
{
    None = 0,
    Free = 1,
    Ad = 2,
}
