using Shop;
using Tracking;

[assembly: SheetView<SheetShopGems>(SheetType.sheet_shop_periodic_gem)]

namespace Shop;

/// <summary>The gem packs.</summary>
public sealed class SheetShopGems : Sheet
{
    private readonly ShopPackList<ShopGemPackElement> packs = new(ProductShowPositionType.shop_limited, isHorizontal: false);

    public override void WillEnter(object[] args) =>
        packs.SetData([.. PlayerService.ShopService.GetShopGemPacks().OrderBy(static pack => pack.PackId)]);

    // The packs never scroll out of view. So the list forgets here which packs were seen, and reports them again at the
    // next visit.
    public override void DidExit() => packs.ResetSeenPacks();

    protected override Node Build() => packs;
}
