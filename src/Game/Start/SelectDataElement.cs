using Gameplay.Campaign;

namespace UI.Model;

/// <summary>One side of the choice between device and cloud: the player's name and progress there.</summary>
public sealed class SelectDataElement(bool isLocal, Action<bool> select) : Panel("row"), IUpdate
{
    private const string GemsTextKey = "money_1";

    private readonly Label nameTxt = new(TextStyle.Title with { Size = 38 }) { Align = TextAlign.Center, Margin = (0, 6) };
    private readonly Label heroTxt = new(TextStyle.Title with { Size = 38 });
    private readonly Label stageTxt = new(TextStyle.Title with { Size = 38 });
    private readonly Label gemTxt = new(TextStyle.Title with { Size = 38 });
    private readonly Label timeTxt = new(TextStyle.Row) { Align = TextAlign.Center, Wraps = true, MinHeight = 90, Margin = (0, 0, 0, 20) };
    private readonly BaseButtonUI selectBtn = new(ButtonStyle.Blue) { Height = 104 };
    private double lastRefresh;

    private static string GetTitle(bool isLocal) =>
        Text(isLocal ? LocalizeConstant.DEVICE : LocalizeConstant.CLOUD);

    /// <summary>Updates the player's name and progress.</summary>
    public void Refresh()
    {
        var saves = Singleton.Of<PlayerSaveLoadService>();
        var money = GetCopy(saves.MoneyCollection);
        var profile = GetCopy(saves.AuthCollection);

        // Each upload includes the profile, but the currencies only if they have changed. On this device the profile is
        // ignored: it was saved just now, to mark the conflict.
        var savedAt = new[] { money?.LastSaveTime, isLocal ? null : profile?.LastSaveTime }.Max() ?? TimeService.CurrentTime.AddDays(-1);
        var canRead = isLocal || !saves.IsCloudUnreadable;
        nameTxt.Text = profile is { PlayerName.Length: > 0 } ? profile.PlayerName : "–";
        heroTxt.Text = GetText(saves.HeroCollection, static heroes => $"{heroes?.GetTotalHeroLevel() ?? 1}");
        stageTxt.Text = GetText(saves.CampaignCollection, static campaign =>
            CampaignHelper.GetLocalizeStage(campaign?.CurrentStage ?? CampaignConstant.FirstStage));
        gemTxt.Text = GetText(saves.MoneyCollection, static money =>
            (money?.GetMoney(MoneyType.gem) ?? BigNumber.Zero).GetValueTextInNormal(false));
        timeTxt.Text = canRead
            ? LocalizeService.GetDateAndTime(savedAt)
            : Text(LocalizeConstant.CLOUD_UNREADABLE);
        selectBtn.SetData(GetTitle(isLocal), canRead);
        selectBtn.Style = !isLocal && saves.IsCloudNewer ? ButtonStyle.Green : ButtonStyle.Blue;
    }

    // The battle continues behind this view, and changes the values of this device.
    void IUpdate.Update()
    {
        if (isLocal && Clock.RealTime - lastRefresh >= 1)
        {
            lastRefresh = Clock.RealTime;
            Refresh();
        }
    }

    protected override Node Build()
    {
        Grow = 1;
        Padding = 20;
        selectBtn.Clicked = () => select(isLocal);
        Refresh();
        return new Column
        {
            Gap = 14,
            Children =
            [
                new Box
                {
                    Background = "ui/well",
                    Height = 76,
                    Children =
                    [
                        new Label(GetTitle(isLocal), TextStyle.Title with { Size = 36, Color = Palette.Gold }) { Anchor = Anchor.Middle },
                    ],
                },
                nameTxt,
                MakeValueRow("icon_hero/101", LocalizeConstant.HERO_LEVELS, heroTxt),
                MakeValueRow("icon_menu/skull", LocalizeConstant.STAGE, stageTxt),
                MakeValueRow("icon_currency/gem", GemsTextKey, gemTxt),
                new Label(Text(LocalizeConstant.LAST_SAVE), TextStyle.Secondary)
                {
                    Align = TextAlign.Center,
                    Margin = (0, 14, 0, -10),
                },
                timeTxt,
                selectBtn,
            ],
        };
    }

    private static Row MakeValueRow(string icon, string key, Label value) => new()
    {
        Background = "ui/well",
        Height = 110,
        Padding = (20, 10),
        Gap = 18,
        Children =
        [
            new Picture(icon) { Size = 66 },
            new Column { Grow = 1, Children = [new Label(Text(key), TextStyle.Secondary), value] },
        ],
    };

    private string GetText<T>(SaveLoadService<T> saver, Func<T?, string> format)
        where T : BasePlayerComponent, new() => !isLocal && saver.IsCloudUnreadable ? "?" : format(GetCopy(saver));

    private T? GetCopy<T>(SaveLoadService<T> saver)
        where T : BasePlayerComponent, new() => isLocal ? saver.SnapshotFromDevice : saver.SnapshotFromFirestore;
}
