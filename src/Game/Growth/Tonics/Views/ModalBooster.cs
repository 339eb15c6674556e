using Booster;
using Booster.Message;
using Effect;
using Shop;

[assembly: ModalView<ModalBooster>(ModalType.modal_booster)]

namespace Booster;

/// <summary>The tonics, the VIP level that their ads raise, and the tonic that never runs out.</summary>
public sealed class ModalBooster : Modal
{
    private readonly Label vipTxt = new(TextStyle.Title with { Color = Palette.Gold });
    private readonly Label[] vipEffects = [.. PlayerService.BoosterVipService.GetEffectsOf(1).Select(static _ => new Label(TextStyle.Strong))];
    private readonly ShopPackBanner pack = new() { Active = false };

    public override IReadOnlyList<Sample> Samples =>
    [
        new("new"),
        new("running") { Prepare = static () => Take(1) },
        new("endless")
        {
            Prepare = static () =>
            {
                Take(9);
                PlayerService.BoosterService.OnUnlockAutoBooster();
                PlayerService.BoosterService.UpdateRealTime(1);
            },
        },
    ];

    public override void Initialize(object[] args)
    {
        WorldMessenger.Sub<BoosterVipLevelUp>(ShowVip).AddTo(this);
        ShowVip();
        if (PlayerService.ShopService.GetOffers(PackType.auto_booster, ShopResetType.none).FirstOrDefault() is { } offer)
        {
            pack.InitData(offer);
            pack.Active = true;
            Tracking.FirebaseProductShowTracker.LogProductShow(offer.PackData!.GameProductId, Tracking.ProductShowPositionType.pop_up_auto_blessing, 0);
        }
    }

    protected override Node Build() => new ModalPanel(Text("feature_name_booster"))
    {
        HasClose = true,
        Gap = 16,
        Children =
        [
            MakeVip(),
            .. PlayerService.BoosterService.Boosters.Select(static booster => new BoosterElement(booster)),
            pack,
        ],
    };

    private static void Take(int times)
    {
        var service = PlayerService.BoosterService;
        for (var i = 0; i < times; i++)
        {
            service.GetBoosterFree(1);
            service.OnReceiveBooster(2);
            service.UpdateRealTime(600);
        }
    }

    private static Row MakeEffect(Label value, int place) => new()
    {
        Gap = 8,
        Children =
        [
            new Picture(LoadSpriteService.LoadEffectIcon(PlayerService.BoosterVipService.GetEffectsOf(1)[place])) { Size = 40 },
            value,
        ],
    };

    private BaseButtonUI MakeVip() => new()
    {
        Fill = Palette.Ink,
        Corner = 34,
        Padding = 6,
        Clicked = static () => UIService.OpenModalAsync(ModalType.modal_booster_vip),
        Children =
        [
            new Box
            {
                Grow = 1,
                Fill = Palette.Gold,
                Corner = 29,
                Padding = 5,
                Children =
                [
                    new Row
                    {
                        Fill = Palette.Panel,
                        Corner = 25,
                        Padding = (26, 16, 18, 16),
                        Gap = 26,
                        Children =
                        [
                            new Picture("icon_menu/membership") { Size = 104 },
                            new Column { Grow = 1, Gap = 6, Children = [vipTxt, new Row { Gap = 28, Children = [.. vipEffects.Select(MakeEffect)] }] },
                            new Box
                            {
                                Size = 104,
                                Background = "ui/button_blue",
                                Padding = (0, 0, 0, 10),
                                Children = [new Picture("ui/onward") { Size = 60, Anchor = Anchor.Middle }],
                            },
                        ],
                    },
                ],
            },
        ],
    };

    private void ShowVip()
    {
        var vip = PlayerService.BoosterVipService;
        vipTxt.Text = Text(LocalizeConstant.VIP_X, vip.Level);
        foreach (var (label, effect) in vipEffects.Zip(vip.GetEffectsOf(vip.Level)))
        {
            label.Text = effect.GetChange();
        }
    }
}
