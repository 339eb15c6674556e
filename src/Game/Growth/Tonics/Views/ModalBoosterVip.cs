using Booster;

[assembly: ModalView<ModalBoosterVip>(ModalType.modal_booster_vip)]

namespace Booster;

/// <summary>The VIP level, what it gives, and how many ads it is to the next one.</summary>
public sealed class ModalBoosterVip : Modal
{
    private readonly BoosterVipService vip = PlayerService.BoosterVipService;

    public override IReadOnlyList<Sample> Samples => [new("level")];

    protected override Node Build()
    {
        var (watched, needed) = (BoosterVipService.GetNumberWatchAds(), vip.GetNumberAdsRequired(vip.Level + 1));
        var bar = new ProcessUI(52, BarLook.Gold);
        bar.SetData(watched, Math.Max(needed, 1));
        return new ModalPanel(Text(LocalizeConstant.VIP_X, vip.Level))
        {
            HasClose = true,
            Hue = Hues.Season,
            Children =
            [
                new GlowingIcon("icon_menu/membership", Palette.Gold, 230) { Margin = 30 },
                new Label(Text(LocalizeConstant.VIP_DES), TextStyle.Message) { Wraps = true, Align = TextAlign.Center },
                bar,
                new Label(Text(LocalizeConstant.VIP_NEXT_X_Y, Math.Max(needed - watched, 0), vip.Level + 1), TextStyle.Soft)
                {
                    Align = TextAlign.Center,
                    Active = !vip.IsMaxLevel,
                },
                new Column { Gap = 12, Children = [.. vip.GetEffectsOf(vip.Level).Select(MakeRow)] },
            ],
        };
    }

    private EffectRow MakeRow(Effect.EffectData effect, int place)
    {
        var row = new EffectRow();
        row.SetData(effect, vip.IsMaxLevel ? null : vip.GetEffectsOf(vip.Level + 1)[place]);
        return row;
    }
}
