using Shop;
using SkiaSharp;
using Tracking;

[assembly: ModalView<Zodiac.ModalNotEnoughZodiacTicket>(ModalType.modal_not_enough_zodiac_ticket)]

namespace Zodiac;

/// <summary>Tells a player without tickets when there are new ones, and where there are more.</summary>
public sealed class ModalNotEnoughZodiacTicket : Modal
{
    private static readonly SKColor Light = new(0xC08A5CF0);

    public override IReadOnlyList<Sample> Samples => [new("packs")];

    protected override Node Build() => new ModalPanel(Text(LocalizeConstant.OUT_OF_ZODIAC_TICKET))
    {
        HasClose = true,
        Children =
        [
            new GlowingIcon(LoadSpriteService.LoadCurrencyIcon(MoneyType.zodiac_ticket), Light, 176),
            new Label(Text(LocalizeConstant.NEED_ZODIAC_TICKET), TextStyle.Message) { Align = TextAlign.Center, Wraps = true, Margin = (0, 0, 0, 12) },
            .. PlayerService.ShopService.GetOffers(PackType.zodiac)
                .Where(static pack => pack.PackData!.ResetType != ShopResetType.none || pack.IsCanPurchaseByLimit)
                .OrderBy(static pack => pack.PackData!.ResetType == ShopResetType.none)
                .ThenBy(static pack => pack.PackData!.ResetType)
                .Select(Offer),
        ],
    };

    private static ShopPackBanner Offer(PlayerShop pack)
    {
        var banner = new ShopPackBanner();
        banner.InitData(pack);
        FirebaseProductShowTracker.LogProductShow(pack.PackData!.GameProductId, ProductShowPositionType.pop_up_zodiac, 0);
        return banner;
    }
}
