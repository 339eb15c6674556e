using Booster.Message;
using Effect;

namespace Booster;

/// <summary>The button that shows the VIP level with its bonuses, and opens the modal about it.</summary>
public sealed class BoosterVipController : BaseButtonUI
{
    private readonly Label vipTxt = new(TextStyle.Title with { Color = Palette.Gold });
    private readonly Label[] vipEffects = [.. Vip.GetEffectsOfLevel(1).Select(static _ => new Label(TextStyle.Strong))];

    public BoosterVipController()
    {
        Fill = Palette.Ink;
        CornerRadius = 34;
        Padding = 6;
        Clicked = static () => UIService.OpenModalAsync(ModalType.modal_booster_vip);
        Children =
        [
            new Box
            {
                Grow = 1,
                Fill = Palette.Gold,
                CornerRadius = 29,
                Padding = 5,
                Children =
                [
                    new Row
                    {
                        Fill = Palette.Panel,
                        CornerRadius = 25,
                        Padding = (26, 16, 18, 16),
                        Gap = 26,
                        Children =
                        [
                            new Picture("icon_menu/membership") { Size = 104 },
                            new Column
                            {
                                Grow = 1,
                                Gap = 6,
                                Children =
                                [
                                    vipTxt,
                                    new Row { Gap = 28, Children = [.. Vip.GetEffectsOfLevel(1).Zip(vipEffects, MakeEffectRow)] },
                                ],
                            },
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
        ];
        ShowVip();
    }

    private static BoosterVipService Vip => PlayerService.BoosterVipService;

    protected override void Created() => WorldMessenger.Sub<BoosterVipLevelUp>(ShowVip).AddTo(this);

    private static Row MakeEffectRow(EffectData effect, Label value) => new()
    {
        Gap = 8,
        Children = [new Picture(LoadSpriteService.LoadEffectIcon(effect)) { Size = 40 }, value],
    };

    private void ShowVip()
    {
        vipTxt.Text = Text(LocalizeConstant.VIP_X, Vip.Level);
        foreach (var (label, effect) in vipEffects.Zip(Vip.GetEffectsOfLevel(Vip.Level)))
        {
            label.Text = effect.GetSignedValue();
        }
    }
}
