namespace Shop;

public static class ShopConstant
{
    /// <summary>The limit of packs that can be bought any number of times.</summary>
    public const int UNLIMIT_NUMBER = -1;

    /// <summary>Seconds from the player's first start of the game until the surprise gift is offered.</summary>
    public const float SURPRISE_GIFT_START_TIME = 172800;

    /// <summary>Seconds for which the surprise gift is offered if the table has no pack for it.</summary>
    public const float SURPRISE_GIFT_DURATION = 1800;
}
