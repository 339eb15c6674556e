using Shop;
using Tracking;

[assembly: SheetView<SheetShopGems>(SheetType.sheet_shop_periodic_gem)]

namespace Shop;

/// <summary>Gems in six sizes.</summary>
public sealed class SheetShopGems : Sheet
{
    private readonly ShopPackList<ShopGemPackElement> packs = new(ProductShowPositionType.shop_limited, isAcross: false);

    public override void WillEnter(object[] args) =>
        packs.SetData([.. PlayerService.ShopService.GetShopGemPacks().OrderBy(static pack => pack.PackId)]);

    // All of them are in view at once, and count as seen with each visit.
    public override void DidExit() => packs.Leave();

    protected override Node Build() => packs;
}
