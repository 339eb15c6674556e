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

public sealed partial class CheatRows
{
    public CheatRowDefinition Summon { get; } = new(CheatRowType.summon, "Summon", static row =>
    {
        var service = PlayerService.GachaService;
        var type = row.AddChoice<GachaType>();
        var level = row.AddNumber("level");
        row.AddButton("Level", () => service.CheatLevelGacha(
            type.Value, Math.Clamp(level.Value, 1, service.GachaConfigData.MaxGachaLevel)));
        row.AddButton("Reset ads", service.RefreshNumberOfWatchAds);
    })
    {
        GivePlenty = static () =>
        {
            foreach (var type in Enum.GetValues<GachaType>())
            {
                PlayerService.GachaService.CheatLevelGacha(type, 7);
            }
        },
    };
}
