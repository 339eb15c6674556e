using Notification;
using Shop;

[assembly: SheetView<SheetShopLimited>(SheetType.sheet_shop_periodic)]

namespace Shop;

/// <summary>The tabs with the daily packs, the weekly packs and the gem packs.</summary>
public sealed class SheetShopLimited : Sheet
{
    private readonly SheetCustomMenuBarController contentTabs = new(
        isFrame: false,
        new SheetTab(SheetType.sheet_shop_periodic_daily, nameof(ShopResetType.daily)) { Notification = NotificationType.shop_limited },
        new SheetTab(SheetType.sheet_shop_periodic_weekly, nameof(ShopResetType.weekly)),
        new SheetTab(SheetType.sheet_shop_periodic_gem, "money_1"))
    {
        Gap = 20,
    };

    public override IReadOnlyList<Sample> Samples =>
        [new("plain") { Prepare = static () => PlayerService.QuestService.CheatMainQuest(60) }];

    public override void WillEnter(object[] args)
    {
        if (args is [int and not -1 and var packId] &&
            PlayerService.ShopService.GetShopLimitedPacks().Find(pack => pack.PackId == packId) is { } pack)
        {
            contentTabs.GoToSheet(
                pack.PackData!.ResetType == ShopResetType.weekly
                    ? SheetType.sheet_shop_periodic_weekly
                    : SheetType.sheet_shop_periodic_daily,
                args);
        }
        else
        {
            contentTabs.GoToFirstSheet();
        }
    }

    protected override Node Build() => contentTabs;
}
