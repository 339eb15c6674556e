using ServerAdminDatabase;
using Shop;
using Tracking;

[assembly: SheetView<SheetShopBundle>(SheetType.sheet_shop_bundles)]

namespace Shop;

/// <summary>
/// The bundles, side by side: the surprise gift and the bundles of sales first, then the hero pack, then all others.
/// </summary>
public sealed class SheetShopBundle : Sheet
{
    private readonly ShopPackList<ShopBundlePackElement> packs = new(ProductShowPositionType.shop_bundles, isHorizontal: true);

    public override IReadOnlyList<Sample> Samples =>
    [
        new("plain") { Prepare = static () => PlayerService.QuestService.CheatMainQuest(60) },
        new("a named pack", 6) { Prepare = static () => PlayerService.QuestService.CheatMainQuest(60), Seconds = 2 },
    ];

    public override void WillEnter(object[] args)
    {
        PlayerService.ShopService.CheckActiveSurpriseGift();
        LoadPacks();
        packs.ScrollToPack(args);
    }

    protected override Node Build() => new ScalingBox
    {
        // The cards scroll beyond the edges of the panel, and stand in the middle between its tabs and the menu.
        Margin = (-28, 0, -28, 56),
        ContentHeight = 1025,
        MaxScale = 1.45f,
        Children = [packs],
    };

    protected override void Created()
    {
        WorldMessenger.Sub<NewDayMessage>(LoadPacks).AddTo(this);
        WorldMessenger.Sub<BundleTimesLoaded>(LoadPacks).AddTo(this);
    }

    private void LoadPacks() => packs.SetData([.. PlayerService.ShopService.GetShopBundlePacks()
        .Where(static pack => PlayerService.ShopService.IsOfUse(pack.PackData!))
        .OrderBy(static pack => pack.PackData switch
        {
            { PackType: PackType.surprise_gift } => 0,
            { PackType: PackType.christmas } => 2,
            { IsEventPack: true } => 1,
            { PackType: PackType.hero } => 3,
            _ => 4,
        }).ThenBy(static pack => pack.PackId)]);
}
