using Cheat;
using IAP;
using Miner;
using Notification;
using Shop;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static MinerService MinerService => Get<MinerService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerMinerCollection> MinerCollection { get; } = new("player_miner");
}

public sealed partial class NotificationConditions
{
    public NotificationCondition Mine { get; } =
        new(NotificationType.mine, FeatureType.mine, static () => PlayerService.MinerService.GetNotification());
}

public sealed partial class PackRules
{
    public PackRule Mine { get; } =
        new(PackType.mine, static () => Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.mine))
        {
            IsOneTimePackOwned = static () => PlayerService.MinerService.IsPurchasesSpecialPack(),
        };
}

public sealed partial class PackBonusTexts
{
    public IReadOnlyList<PackBonusText> Mine { get; } =
    [
        new(ResourceType.mine_pack_refresh, static () => PlayerService.MinerService.PackBonus.NumberRefresh),
        new(ResourceType.mine_pack_increase_crystal,
            static () => (int)MathF.Round(100 * PlayerService.MinerService.PackBonus.IdleRewardsBonus)),
        new(ResourceType.mine_pack_increase_hero_recruiting,
            static () => (int)MathF.Round(100 * (1 - PlayerService.MinerService.PackBonus.ReduceHeroRecruitingSpeed))),
        new(ResourceType.mine_pack_increase_time_claim, static () => PlayerService.MinerService.PackBonus.TimePlayFreeBonus),
    ];
}

public sealed partial class ResourceKinds
{
    public IReadOnlyList<ResourceKind> MinePerks { get; } =
    [
        MakePerk(ResourceType.mine_pack_refresh, "mine/market_stall"),
        MakePerk(ResourceType.mine_pack_increase_crystal, LoadSpriteService.LoadCurrencyIcon(MoneyType.crystal)),
        MakePerk(ResourceType.mine_pack_increase_hero_recruiting, "icon_menu/hero"),
        MakePerk(ResourceType.mine_pack_increase_time_claim, "mine/cart"),
    ];
}

public sealed partial class CheatRows
{
    public CheatRowDefinition Mine { get; } = new(CheatRowType.mine, "Mine", static row =>
    {
        row.AddButton("New day", static () => PlayerService.MinerService.CheatNewDay());
        row.AddButton("End shift", static () => PlayerService.MinerService.CheatEndShift());
        row.AddButton("Special pack", static () =>
        {
            if (PlayerService.MinerService.IsPurchasesSpecialPack())
            {
                throw new CheatException("The player has the pack already");
            }

            Singleton.Of<IAPService>().GiftCodeIAPPack("mine");
        });
    });
}
