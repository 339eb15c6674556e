using Shop;
using SkiaSharp;
using Tracking;

[assembly: ModalView<Zodiac.ModalNotEnoughZodiacTicket>(ModalType.modal_not_enough_zodiac_ticket)]

namespace Zodiac;

/// <summary>Tells a player without tickets when there are new ones, and offers packs with more.</summary>
public sealed class ModalNotEnoughZodiacTicket : NotEnoughModal
{
    private static readonly SKColor GlowColor = new(0xC08A5CF0);

    public override IReadOnlyList<Sample> Samples => [new("packs")];

    protected override IReadOnlyList<MoneyType> MissingCurrencies => [MoneyType.zodiac_ticket];

    protected override Node Build()
    {
        var packs = PlayerService.ShopService.GetOffers(PackType.zodiac).ToLookup(static pack => pack.PackData!.ResetType);
        return new ModalPanel(Text(LocalizeConstant.OUT_OF_ZODIAC_TICKET))
        {
            Hue = Hues.Zodiac,
            HasCloseButton = true,
            Children =
            [
                new GlowingIcon(LoadSpriteService.LoadCurrencyIcon(MoneyType.zodiac_ticket), GlowColor, 176),
                new Label(Text(LocalizeConstant.NEED_ZODIAC_TICKET), TextStyle.Message) { Align = TextAlign.Center, Wraps = true },
                .. packs[ShopResetType.daily].Concat(packs[ShopResetType.weekly]).Select(MakeOffer),
                .. packs[ShopResetType.none].Where(static pack => pack.IsCanPurchaseByLimit).Take(1).Select(MakeOffer),
            ],
        };
    }

    private static ShopPackBanner MakeOffer(PlayerShop pack) =>
        ShopPackBanner.MakeOffer(pack, ProductShowPositionType.pop_up_zodiac, isStacked: false);
}
