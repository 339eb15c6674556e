using Shop;
using Tracking;

[assembly: SheetView<SheetShopGems>(SheetType.sheet_shop_periodic_gem)]

namespace Shop;

/// <summary>The gem packs.</summary>
public sealed class SheetShopGems : Sheet
{
    private readonly ShopPackList<ShopGemPackElement> packs = new(ProductShowPositionType.shop_limited, isAcross: false);

    public override void WillEnter(object[] args) =>
        packs.SetData([.. PlayerService.ShopService.GetShopGemPacks().OrderBy(static pack => pack.PackId)]);

    // All of them are visible without scrolling, so each visit has to be reported anew.
    public override void DidExit() => packs.ForgetVisible();

    protected override Node Build() => packs;
}
