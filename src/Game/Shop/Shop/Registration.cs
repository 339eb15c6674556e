using Shop;

namespace PlayerData;

public static partial class PlayerService
{
    public static ShopService ShopService => Get<ShopService>();
}
