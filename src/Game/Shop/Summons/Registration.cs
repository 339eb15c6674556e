using Gacha;
using Notification;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static GachaService GachaService => Get<GachaService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerGachaCollection> GachaCollection { get; } = new("player_gacha");
}

public sealed partial class NotificationConditions
{
    public NotificationCondition ShopSummon { get; } = new(
        NotificationType.shop_summon, FeatureType.shop, static () => PlayerService.GachaService.GetShowNotificationType());
}
