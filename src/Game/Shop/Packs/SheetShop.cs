using Direction.Message;
using Notification;
using Shop;
using Shop.Message;

[assembly: SheetView<SheetShop>(SheetType.sheet_shop)]

namespace Shop;

/// <summary>The sheet of the shop, with tabs for the gacha and for all kinds of packs.</summary>
public sealed class SheetShop : Sheet
{
    private readonly SheetCustomMenuBarController shopTabController = new(
        isFrame: true,
        new SheetTab(SheetType.sheet_summon, LocalizeConstant.WAY_SUMMON) { Notification = NotificationType.shop_summon },
        new SheetTab(SheetType.sheet_shop_bundles, LocalizeConstant.SHOP_PACKS),
        new SheetTab(SheetType.sheet_shop_periodic, LocalizeConstant.SHOP_DEALS) { Notification = NotificationType.shop_limited },
        new SheetTab(SheetType.sheet_shop_special, LocalizeConstant.SHOP_SPECIAL) { IsOffered = SheetShopSpecial.HasTabs });

    public SheetShop() => PaletteSwap = Hues.GetPaletteSwap(Hues.Shop);

    public override void WillEnter(object[] args)
    {
        if (args is [GoToShopMessage message])
        {
            shopTabController.GoToSheet(message.SheetType, message.TargetId);
        }
        else
        {
            shopTabController.WillEnter();
        }
    }

    protected override Node Build() => shopTabController;

    // A purchase may have emptied a tab, which is hidden then.
    protected override void Created() => WorldMessenger.Sub<ShopSpecialPurchaseSuccess>(() =>
    {
        if (IsEnabled)
        {
            shopTabController.WillEnter();
        }
    }).AddTo(this);
}
