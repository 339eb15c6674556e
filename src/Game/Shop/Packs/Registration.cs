using Shop;

namespace PlayerData;

public static partial class PlayerService
{
    public static ShopService ShopService => Get<ShopService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerShopCollection> ShopCollection { get; } = new("player_shop");
}
