namespace EventAngryGiant;

/// <summary>What the next new goods of the shop cost.</summary>
public enum RefreshShopType
{
    None = 0,
    Free = 1,
    Ad = 2,
}
