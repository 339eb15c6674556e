using Notification;
using Shop;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static ShopService ShopService => Get<ShopService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerShopCollection> ShopCollection { get; } = new("player_shop");
}

public sealed partial class NotificationConditions
{
    public NotificationCondition ShopLimited { get; } = new(
        NotificationType.shop_limited, FeatureType.shop, static () => PlayerService.ShopService.GetShowNotificationTypeShopLimted());
}
