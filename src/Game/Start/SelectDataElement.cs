using System.Globalization;
using Gameplay.Campaign;

namespace UI.Model;

/// <summary>One side of the choice between device and cloud: who plays there and how far they have come.</summary>
public sealed class SelectDataElement(bool isLocal, Action<bool> select) : Panel("row")
{
    private const string Gems = "money_1";

    protected override Node Build()
    {
        var saves = Singleton.Of<PlayerSaveLoadService>();
        var heroes = Copy(saves.HeroCollection);
        var campaign = Copy(saves.CampaignCollection);
        var money = Copy(saves.MoneyCollection);
        var saved = money?.LastSaveTime ?? TimeService.CurrentTime.AddDays(-1);
        var side = LocalizeService.GetLocalizedString(isLocal ? LocalizeConstant.DEVICE : LocalizeConstant.CLOUD);
        Grow = 1;
        Padding = 20;
        return new Column
        {
            Gap = 14,
            Children =
            [
                new Box
                {
                    Background = "ui/well",
                    Height = 76,
                    Children = [new Label(side, TextStyle.Title with { Size = 36, Color = Palette.Gold }) { Anchor = Anchor.Middle }],
                },
                new Label(Copy(saves.AuthCollection)?.PlayerName ?? "", TextStyle.Title with { Size = 38 })
                {
                    Align = TextAlign.Center,
                    Margin = (0, 6),
                },
                Fact("icon_hero/101", LocalizeConstant.HERO_LEVELS, $"{heroes?.GetTotalHeroLevel() ?? 1}"),
                Fact("icon_menu/skull", LocalizeConstant.STAGE, CampaignHelper.GetLocalizeStage(
                    campaign?.CurrentStage ?? CampaignConstant.FirstStage)),
                Fact("icon_currency/gem", Gems, (money?.GetMoney(MoneyType.gem) ?? BigNumber.Zero).GetValueTextInNormal(false)),
                new Label(LocalizeService.GetLocalizedString(LocalizeConstant.LAST_SAVE), TextStyle.Soft)
                {
                    Align = TextAlign.Center,
                    Margin = (0, 14, 0, -10),
                },
                new Label(string.Format(CultureInfo.CurrentCulture, "{0:d}\n{0:T}", saved.ToLocalTime()), TextStyle.Row)
                {
                    Align = TextAlign.Center,
                    Wraps = true,
                    Margin = (0, 0, 0, 20),
                },
                new Button(ButtonLook.Blue, side) { Height = 104, Clicked = () => select(isLocal) },
            ],
        };
    }

    private static Row Fact(string icon, string key, string value) => new()
    {
        Background = "ui/well",
        Height = 110,
        Padding = (20, 10),
        Gap = 18,
        Children =
        [
            new Picture(icon) { Size = 66 },
            new Column
            {
                Grow = 1,
                Children = [new Label(LocalizeService.GetLocalizedString(key), TextStyle.Soft), new Label(value, TextStyle.Title with { Size = 38 })],
            },
        ],
    };

    private T? Copy<T>(SaveLoadService<T> saved)
        where T : BasePlayerComponent, new() => isLocal ? saved.SnapshotFromDevice : saved.SnapshotFromFirestore;
}
