using Cheat;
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

public sealed partial class CheatTabs
{
    public CheatTab Summon { get; } = new(CheatTabType.summon, "Summon", static row =>
    {
        var service = PlayerService.GachaService;
        var type = row.Choice<GachaType>();
        var level = row.Number("level");
        row.Button("Level", () => service.CheatLevelGacha(
            type.Value, Math.Clamp(level.Value, 1, service.GachaConfigData.MaxGachaLevel)));
        row.Button("Reset ads", service.RefreshNumberOfWatchAds);
    })
    {
        Plenty = static () =>
        {
            foreach (var type in Enum.GetValues<GachaType>())
            {
                PlayerService.GachaService.CheatLevelGacha(type, 7);
            }
        },
    };
}
