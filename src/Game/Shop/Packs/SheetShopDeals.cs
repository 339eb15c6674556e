using Shop;
using Tracking;
using UnlockFeature.Message;

[assembly: SheetView<SheetShopDaily>(SheetType.sheet_shop_periodic_daily)]
[assembly: SheetView<SheetShopWeekly>(SheetType.sheet_shop_periodic_weekly)]

namespace Shop;

/// <summary>The daily or the weekly packs, with the time until they can be bought again.</summary>
public abstract class SheetShopDeals(ShopResetType resetType) : Sheet
{
    private readonly TimeRemainUI timeRemain = new(hasClock: true);

    private readonly ShopPackList<ShopLimitedPackElement> packs =
        new(ProductShowPositionType.shop_limited, isHorizontal: false) { Grow = 1 };

    public override IReadOnlyList<Sample> Samples =>
    [
        new("first day"),
        new("weeks later")
        {
            Prepare = static () =>
            {
                PlayerService.QuestService.CheatMainQuest(120);
                Service.GetPack("weekly_keys")!.NumberBought++;
                Service.GetPack("daily_gift")!.NumberBought++;
            },
        },
    ];

    private static ShopService Service => PlayerService.ShopService;

    public override void WillEnter(object[] args)
    {
        LoadPacks();
        packs.ScrollToPack(args);
    }

    protected override Node Build() => new Column { Gap = 16, Children = [timeRemain, packs] };

    protected override void Created()
    {
        WorldMessenger.Sub<NewDayMessage>(LoadPacks).AddTo(this);
        WorldMessenger.Sub<UnlockNewFeatureMessage>(LoadPacks).AddTo(this);
    }

    private void LoadPacks()
    {
        packs.SetData([.. Service.GetShopLimitedPacks()
            .Where(pack => pack.PackData!.ResetType == resetType && Service.IsOfUse(pack.PackData)).OrderBy(static pack => pack.PackId)]);
        timeRemain.SetData(
            resetType == ShopResetType.daily ? Service.GetRemainTimeToDailyRefresh() : Service.GetRemainTimeToWeeklyRefresh(),
            showDays: true, text: Text(LocalizeConstant.NEW_DEALS_IN));
    }
}

/// <summary>The daily packs.</summary>
public sealed class SheetShopDaily() : SheetShopDeals(ShopResetType.daily);

/// <summary>The weekly packs.</summary>
public sealed class SheetShopWeekly() : SheetShopDeals(ShopResetType.weekly);
