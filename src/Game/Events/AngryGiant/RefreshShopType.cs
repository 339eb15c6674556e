namespace EventAngryGiant;

/// <summary>The price of the next refresh of the shop: nothing or an ad. None if no refresh is left today.</summary>
public enum RefreshShopType
{
    None = 0,
    Free = 1,
    Ad = 2,
}
