using Shop;
using Shop.Message;
using SkiaSharp;
using Tracking;

[assembly: ModalView<Zodiac.ModalNotEnoughZodiacTicket>(ModalType.modal_not_enough_zodiac_ticket)]

namespace Zodiac;

/// <summary>Tells a player without tickets when there are new ones, and where there are more.</summary>
public sealed class ModalNotEnoughZodiacTicket : Modal
{
    private static readonly SKColor Light = new(0xC08A5CF0);

    private ShopPackBanner? special;

    public override IReadOnlyList<Sample> Samples => [new("packs")];

    // What is sold only once is of no more use here.
    protected override void Created() => WorldMessenger.Sub<ShopSpecialPurchaseSuccess>(() => special?.Active = false).AddTo(this);

    protected override Node Build()
    {
        var packs = PlayerService.ShopService.GetOffers(PackType.zodiac).ToLookup(static pack => pack.PackData!.ResetType);
        special = packs[ShopResetType.none].Where(static pack => pack.IsCanPurchaseByLimit).Select(Offer).FirstOrDefault();
        return new ModalPanel(Text(LocalizeConstant.OUT_OF_ZODIAC_TICKET))
        {
            Hue = Hues.Zodiac,
            HasClose = true,
            Children =
            [
                new GlowingIcon(LoadSpriteService.LoadCurrencyIcon(MoneyType.zodiac_ticket), Light, 176),
                new Label(Text(LocalizeConstant.NEED_ZODIAC_TICKET), TextStyle.Message) { Align = TextAlign.Center, Wraps = true },
                .. packs[ShopResetType.daily].Concat(packs[ShopResetType.weekly]).Select(Offer),
                .. special is null ? Array.Empty<Node>() : [special],
            ],
        };
    }

    private static ShopPackBanner Offer(PlayerShop pack) =>
        ShopPackBanner.Offer(pack, ProductShowPositionType.pop_up_zodiac, isStacked: false);
}
