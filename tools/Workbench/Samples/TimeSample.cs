using TimeManager;
using Utils;

namespace Workbench;

/// <summary>Shows the clocks of the game, a text with links, and all languages.</summary>
public sealed class TimeSample : Box, IUpdateRealTime, IUpdateInGameTime
{
    private const int LandId = 1;

    private readonly NumberLabel battleTime = new(TextStyle.Strong);
    private readonly NumberLabel realTime = new(TextStyle.Strong);
    private readonly Label untilMidnight = new(TextStyle.Strong);
    private readonly Label dayLabel = new(TextStyle.Strong);
    private readonly ClickableText phrase = new() { Style = TextStyle.Row };
    private readonly Label explanation = new() { Wraps = true, MinHeight = 110 };
    private float battleSeconds;
    private int realSeconds;
    private int days = 1;

    public void UpdateInGameTime(float dt)
    {
        battleSeconds += dt;
        battleTime.Set((long)battleSeconds);
    }

    public void UpdateRealTime(float dt)
    {
        realTime.Set(++realSeconds);
        untilMidnight.Text = TimeService.GetTimeRemainEndOfDay.ToStringForDisplay();
    }

    protected override Node Build() => new Box
    {
        Children =
        [
            new WindowArea { Fill = Palette.WindowBackground },
            new Column
            {
                Padding = (48, 120),
                Gap = 18,
                Children =
                [
                    new Label(Text("map_name_1"), TextStyle.Title) { Align = TextAlign.Center },
                    MakeRow("icon_menu/hero", MakeCaption("hero_name_101"), battleTime, MakeSecondsLabel()),
                    MakeRow("icon_menu/clock", MakeCaption(LocalizeConstant.TIME_REMAINING), untilMidnight),
                    MakeRow("icon_menu/sleep", dayLabel, new Spacer(), realTime, MakeSecondsLabel()),
                    MakeSpeedButtons(),
                    new Panel { Padding = 36, Children = [new Column { Gap = 16, Children = [phrase, explanation] }] },
                    MakeLanguageButtons(),
                ],
            },
        ],
    };

    protected override void Created()
    {
        var updates = SingleBehaviour.Of<TimeUpdateService>();
        updates.RegisterUpdateRealTime(this);
        updates.RegisterUpdateInGameTime(this);
        WorldMessenger.Sub<NewDayMessage>(() => ShowDay(days + 1)).AddTo(this);
        ShowDay(1);

        var land = Text($"land_id_{LandId}");
        phrase.InitData(
            new ClickableTextDescriptionMessage(
                LandId,
                Text(LocalizeConstant.ARTIFACT_UNLOCK_DES, $"<color=#FFD35A>{land}</color>", 3),
                new Dictionary<string, int> { [land] = 0 }),
            (id, _) => explanation.Text = Text($"land_id_{id}_des"));
    }

    protected override void Destroyed()
    {
        var updates = SingleBehaviour.Of<TimeUpdateService>();
        updates.RemoveUpdateRealTime(this);
        updates.RemoveUpdateInGameTime(this);
    }

    private static Label MakeCaption(string key) => new(Text(key), TextStyle.Strong) { Color = Palette.Secondary, Grow = 1 };

    private static Label MakeSecondsLabel() => new(Text(LocalizeConstant.SECOND), TextStyle.Secondary);

    private static Row MakeRow(string icon, params Node[] content) => new()
    {
        Height = 107,
        Background = "ui/row",
        Padding = (24, 8, 32, 13),
        Gap = 20,
        Children = [new Picture(icon) { Width = 64, Height = 64 }, .. content],
    };

    private static Row MakeSpeedButtons() => new()
    {
        Gap = 16,
        Children =
        [
            MakeButton(ButtonStyle.Red, Text(LocalizeConstant.STOP), static () => Clock.Scale = 0),
            MakeButton(ButtonStyle.Green, "x1", static () => Clock.Scale = 1),
            MakeButton(ButtonStyle.Green, "x2", static () => Clock.Scale = 2),
            MakeButton(ButtonStyle.Violet, Text(LocalizeConstant.WORLD_AD_ADD_HOUR_X, 24),
                static () => TimeService.CheatTime += TimeConstant.SECONDS_OF_ONE_DAY),
        ],
    };

    private static Button MakeButton(ButtonStyle style, string text, Action onClick) =>
        new(style, text) { Grow = 1, Height = 96, Clicked = onClick };

    private void ShowDay(int dayNumber)
    {
        days = dayNumber;
        dayLabel.Text = Text(LocalizeConstant.DAY_X, dayNumber);
    }

    private Grid MakeLanguageButtons() => new()
    {
        Columns = 2,
        Gap = 16,
        RowGap = 16,
        Align = Anchor.FillWidth,
        Children =
        [
            .. LocalizeService.AvailableLocales.Select(locale => MakeButton(
                locale == LocalizeService.GetSelectedLocale() ? ButtonStyle.Gold : ButtonStyle.Blue,
                locale.Culture.TextInfo.ToTitleCase(locale.Culture.NativeName),
                () =>
                {
                    LocalizeService.SelectLocalize(locale);
                    Game.Interface.Add(new TimeSample());
                    Destroy();
                })),
        ],
    };
}
