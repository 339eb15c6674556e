using Ads.Message;
using Booster;

[assembly: ModalView<ModalBoosterVip>(ModalType.modal_booster_vip)]

namespace Booster;

/// <summary>The modal about the VIP level: its bonuses, and how many ads are missing for the next one.</summary>
public sealed class ModalBoosterVip : Modal
{
    private readonly BoosterVipService vip = PlayerService.BoosterVipService;
    private readonly ProcessUI levelProgress = new(52, BarStyle.Gold);
    private readonly Label nextLevelTxt = new(TextStyle.Secondary) { Align = TextAlign.Center };
    private EffectRow[] effectRows = [];
    private ModalPanel? panel;

    public override IReadOnlyList<Sample> Samples => [new("level")];

    public override void Initialize(object[] args) => ShowLevel();

    protected override Node Build()
    {
        effectRows = [.. vip.GetEffectsOfLevel(1).Select(static _ => new EffectRow())];
        return panel = new ModalPanel
        {
            HasCloseButton = true,
            Hue = Hues.Season,
            Children =
            [
                new GlowingIcon("icon_menu/membership", Palette.Gold, 230) { Margin = 30 },
                new Label(Text(LocalizeConstant.VIP_DES), TextStyle.Message) { Wraps = true, Align = TextAlign.Center },
                levelProgress, nextLevelTxt,
                new Column { Gap = 12, Children = [.. effectRows] },
            ],
        };
    }

    // A booster that renews itself counts as a watched ad, which can happen while this modal is open.
    protected override void Created() => WorldMessenger.Sub<WatchAdSucceed>(ShowLevel).AddTo(this);

    private void ShowLevel()
    {
        var (watched, needed) = (BoosterVipService.GetNumberWatchAds(), vip.GetNumberAdsRequired(vip.Level + 1));
        panel!.Title = Text(LocalizeConstant.VIP_X, vip.Level);
        levelProgress.SetData(watched, Math.Max(needed, 1));
        nextLevelTxt.Text = Text(LocalizeConstant.VIP_NEXT_X_Y, Math.Max(needed - watched, 0), vip.Level + 1);
        nextLevelTxt.Active = !vip.IsMaxLevel;
        foreach (var (i, row) in effectRows.Index())
        {
            row.SetData(vip.GetEffectsOfLevel(vip.Level)[i], vip.IsMaxLevel ? null : vip.GetEffectsOfLevel(vip.Level + 1)[i]);
        }
    }
}
