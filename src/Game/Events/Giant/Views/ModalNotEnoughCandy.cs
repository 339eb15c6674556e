using EventAngryGiant;
using Shop;
using SkiaSharp;
using Tracking;

[assembly: ModalView<ModalNotEnoughCandy>(ModalType.modal_not_enough_candy)]

namespace EventAngryGiant;

/// <summary>Where more candy and keys come from: the giant himself, or two packs.</summary>
public sealed class ModalNotEnoughCandy : LackModal
{
    private static readonly SKColor Pink = new(0xB0FF7BB8);

    public override IReadOnlyList<Sample> Samples => [new("both packs")];

    protected override IReadOnlyList<MoneyType> Lacking => [MoneyType.candy, MoneyType.event_angry_giant_key];

    protected override Node Build() => new ModalPanel(Text(LocalizeConstant.OUT_OF_CANDY))
    {
        Hue = Hues.League,
        HasClose = true,
        Children =
        [
            new GlowingIcon(LoadSpriteService.LoadCurrencyIcon(MoneyType.candy), Pink, 176),
            new OfferRow(LoadSpriteService.LoadCurrencyIcon(MoneyType.event_angry_giant_key), Text(LocalizeConstant.CALM_GIANT),
                Text(LocalizeConstant.CALM_GIANT_DES),
                new BaseButtonUI(ButtonLook.Green, Text("fight")) { Clicked = () => OnClickedFightBoss().Forget() }),
            .. Offer(ShopResetType.daily),
            .. Offer(ShopResetType.none),
        ],
    };

    private static IEnumerable<Node> Offer(ShopResetType reset)
    {
        if (PlayerService.ShopService.GetOffers(PackType.event_angry_giant, reset).FirstOrDefault() is { PackData: { } pack } offer)
        {
            var element = new ShopPackBanner(isStacked: reset == ShopResetType.none);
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
