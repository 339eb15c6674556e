/*
 * Puts a confirmation in front of an ad that pays for a summon, and runs the ad. Build takes the
 * kind of items from Args and shows how many the ad brings, and its gold button calls Watch. Watch
 * is static and needs no open modal: it asks the service whether an ad is allowed, shows it, and
 * summons only in the ad's callback. The drawn items then go to ModalGachaShowReward, while
 * onWatched lets the caller close itself first.
 */
using Ads;
using Gacha;

[assembly: ModalView<ModalGachaAdConfirm>(ModalType.modal_gacha_ad_confirm)]

namespace Gacha;

/// <summary>Explains before an ad how many items it summons, and that later ones summon more.</summary>
public sealed class ModalGachaAdConfirm : Modal
{
    public override IReadOnlyList<Sample> Samples =>
        [.. Enum.GetValues<GachaType>().Select(static type => new Sample(type.ToString(), type))];

    /// <summary>Shows an ad, then summons items for it and shows them.</summary>
    /// <param name="gachaType">The kind of items to summon.</param>
    /// <param name="onWatched">Called once the ad was watched to its end.</param>
    public static void Watch(GachaType gachaType, Action? onWatched = null)
    {
        var service = PlayerService.GachaService;
        // A refusal ends here with its reason in a popup, before an ad is shown. onWatched isn't
        // called then, so the confirmation stays open.
        var code = service.GetAds(gachaType).CheckCanWatch().LogicCode;
        if (code != LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(code);
            return;
        }

        Singleton.Of<AdsService>().ShowAd(
            isWatched =>
            {
                if (isWatched)
                {
                    // Closing comes before the reward modal is opened. An ad that wasn't watched
                    // reaches neither line, so it summons nothing and leaves the confirmation
                    // open.
                    onWatched?.Invoke();
                    ModalGachaShowReward.Open(gachaType, service.GachaByAds(gachaType)).Forget();
                }
            },
            service.GetKind(gachaType).AdPlacement,
            "");
    }

    protected override Node Build()
    {
        var gachaType = Args is [GachaType type] ? type : GachaType.gear;
        // The button names this number and the text the one after it, capped at the maximum. With
        // a maximum above 12, 12 now gives 13 in the text; at the maximum both are equal.
        var number = PlayerService.GachaService.GetNumberOfGachaAd(gachaType);
        return new ModalPanel(Text(gachaType.ToString()))
        {
            Hue = Hues.Shop,
            HasCloseButton = true,
            Gap = 40,
            Children =
            [
                new Picture(LoadSpriteService.LoadGachaHolderSprite(gachaType)) { Height = 272 },
                new Label(
                    Text(
                        LocalizeConstant.GACHA_AD_CONTENT_1,
                        Math.Min(number + 1, GachaConstant.MAX_GACHA_AD_LEVEL),
                        GachaConstant.MAX_GACHA_AD_LEVEL),
                    TextStyle.Body with { Size = 38 })
                {
                    Align = TextAlign.Center,
                    Wraps = true,
                    Margin = (24, 0),
                },
                new Row
                {
                    Gap = 30,
                    Children =
                    [
                        new MainButton(ButtonStyle.Blue, Text(LocalizeConstant.CANCEL))
                        {
                            Grow = 2,
                            Clicked = () => UIService.CloseModal(this),
                        },
                        new AdsButtonUI(ButtonStyle.Gold, Text(LocalizeConstant.SUMMON, number))
                        {
                            Grow = 3,
                            Height = 112,
                            TakesEnter = true,
                            Clicked = () => Watch(gachaType, () => UIService.CloseModal(this, playAnimation: false)),
                        },
                    ],
                },
            ],
        };
    }
}
