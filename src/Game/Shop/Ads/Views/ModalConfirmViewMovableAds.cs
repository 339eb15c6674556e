using MovableAds;
using SkiaSharp;

[assembly: ModalView<ModalConfirmViewMovableAds>(ModalType.modal_confim_view_movable_ads)]

namespace MovableAds;

/// <summary>Shows what is in the flying chest that the player has clicked, and offers the ad that opens it.</summary>
public sealed class ModalConfirmViewMovableAds : Modal
{
    private static readonly TextStyle AmountStyle = TextStyle.Title with { Size = 64 };

    public override IReadOnlyList<Sample> Samples =>
    [
        new("gems", MakeSampleData(new ResourceItem(ResourceType.money, (int)MoneyType.gem, 20))),
        new("gold", MakeSampleData(new ResourceItem(ResourceType.money, (int)MoneyType.gold, new BigNumber(UnitType.ZZ, 128.4)))),
    ];

    protected override Node Build()
    {
        var data = Args is [ConfirmViewMoveableAdsData clickedChest]
            ? clickedChest
            : MakeSampleData(new ResourceItem(ResourceType.money, 0, 0));
        var chest = new MovableChest { Size = 270, Anchor = Anchor.Middle };
        chest.SetSkin(data.Reward);
        return new ModalPanel(Text(LocalizeConstant.CHEST_CAUGHT))
        {
            HasCloseButton = true,
            Children =
            [
                new Box
                {
                    Height = 330,
                    Children =
                    [
                        new Rays("ui/beam") { Length = 0.5f, Tint = new Tint(new SKColor(0x90FFE08A)), Anchor = Anchor.Middle },
                        new Picture("ui/glow") { Size = 470, Tint = new Tint(new SKColor(0xB0FFE08A)), Anchor = Anchor.Middle },
                        chest,
                    ],
                },
                new Label(Text(LocalizeConstant.CHEST_RATTLES), TextStyle.Secondary with { Size = 36 }) { Align = TextAlign.Center },
                new Row
                {
                    Gap = 20,
                    Align = Anchor.Middle,
                    Children =
                    [
                        new Picture(LoadSpriteService.LoadIcon(data.Reward.ResourceType, data.Reward.ResourceId)) { Size = 100 },
                        new Label(data.Reward.ResourceBigNumber.RoundDown().GetValueTextInNormal(false), AmountStyle),
                    ],
                },
                new AdsButtonUI(ButtonStyle.Green)
                {
                    TextKey = LocalizeConstant.WATCH_AND_OPEN,
                    TakesEnter = true,
                    Width = 600,
                    Height = 112,
                    Anchor = Anchor.Middle,
                    Margin = (0, 24, 0, 0),
                    Clicked = () =>
                    {
                        UIService.CloseModal(this, playAnimation: false);
                        data.OnViewAd();
                    },
                },
            ],
        };
    }

    private static ConfirmViewMoveableAdsData MakeSampleData(ResourceItem reward) => new(reward, static () => { });
}
