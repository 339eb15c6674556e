using EventAngryGiant;
using Shop;
using Shop.Message;
using SkiaSharp;
using Tracking;

[assembly: ModalView<ModalNotEnoughCandy>(ModalType.modal_not_enough_candy)]

namespace EventAngryGiant;

/// <summary>
/// Shows how to get more candy, keys or refreshes of the shop: by a fight, or with one of two packs. The argument is
/// the currency that has run out, or nothing for the refreshes.
/// </summary>
public sealed class ModalNotEnoughCandy : NotEnoughModal
{
    private static readonly SKColor GlowColor = new(0xB0FF7BB8);

    public override IReadOnlyList<Sample> Samples =>
    [
        new("candy", MoneyType.candy),
        new("keys", MoneyType.event_angry_giant_key),
        new("new goods"),
    ];

    protected override IReadOnlyList<MoneyType> MissingCurrencies => [.. Args.OfType<MoneyType>()];

    // Closes when the player buys the special pack. It gives keys and refreshes, and more candy from each fight.
    protected override void Created()
    {
        base.Created();
        WorldMessenger.Sub<ShopSpecialPurchaseSuccess>(() => UIService.CloseModal(this)).AddTo(this);
    }

    protected override Node Build()
    {
        var (title, icon) = Args switch
        {
            [MoneyType.candy] => (LocalizeConstant.OUT_OF_CANDY, LoadSpriteService.LoadCurrencyIcon(MoneyType.candy)),
            [MoneyType key] => (LocalizeConstant.OUT_OF_DUNGEON_KEY, LoadSpriteService.LoadCurrencyIcon(key)),
            _ => (LocalizeConstant.NEW_GOODS, "icon_menu/shop"),
        };
        return new ModalPanel(Text(title))
        {
            Hue = Hues.AngryGiant,
            HasCloseButton = true,
            Children =
            [
                new GlowingIcon(icon, GlowColor, 176),
                .. Args is [MoneyType.candy]
                    ? [new OfferRow(LoadSpriteService.LoadCurrencyIcon(MoneyType.event_angry_giant_key), Text(LocalizeConstant.CALM_GIANT),
                        Text(LocalizeConstant.CALM_GIANT_DES),
                        new BaseButtonUI(ButtonStyle.Green, Text("fight")) { Clicked = () => OnClickedFightBoss().Forget() })]
                    : Array.Empty<Node>(),
                .. MakeOffers(ShopResetType.daily),
                .. MakeOffers(ShopResetType.none),
            ],
        };
    }

    private static IEnumerable<Node> MakeOffers(ShopResetType resetType)
    {
        // A daily pack that is sold out is still shown, as the player can buy it again tomorrow. The special pack is
        // not.
        if (PlayerService.ShopService.GetOffers(PackType.event_angry_giant, resetType)
            .Find(offer => resetType != ShopResetType.none || offer.IsCanPurchaseByLimit) is { PackData: { } pack } offer)
        {
            var element = new ShopPackBanner(isStacked: resetType == ShopResetType.none);
            element.InitData(offer);
            FirebaseProductShowTracker.LogProductShow(pack.GameProductId, ProductShowPositionType.pop_up_guardian_domain, 0);
            yield return element;
        }
    }

    private async Task OnClickedFightBoss()
    {
        await UIService.CloseModalAsync(this);
        UIController.Modals.Find<ModalEventAngryGiantMain>()?.GoToFirstSheet();
    }
}
