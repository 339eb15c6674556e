namespace EventAngryGiant;

/// <summary>What the next refresh of the shop costs: nothing or an ad. None if no refresh is left today.</summary>
public enum RefreshShopType
{
    None = 0,
    Free = 1,
    Ad = 2,
}
