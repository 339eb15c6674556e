using Booster.Message;
using Effect;
using SkiaSharp;

namespace Booster;

/// <summary>A row for a booster: its effect, its progress, and the button to use it or the time left.</summary>
public sealed class BoosterElement : Row, IUpdateRealTime
{
    private static readonly SKColor[] IconBackgrounds = [new(0xFF2F7D5B), new(0xFF9A3355), new(0xFF4550C8)];

    private readonly BoosterBuffConfigCsv booster;
    private readonly Picture icon = new() { Size = 176, Anchor = Anchor.Middle };
    private readonly Label levelTxt = new(TextStyle.Strong with { Color = Palette.Gold });
    private readonly Label effectTxt = new(TextStyle.Row with { Size = 28, Color = Palette.Good }) { Wraps = true, MaxLines = 2 };
    private readonly ProcessLevelItemUI levelProgress = new(34) { Width = 330 };
    private readonly BaseButtonUI freeBtn = new(ButtonStyle.Green, Text(LocalizeConstant.FREE)) { Height = 96 };
    private readonly AdsButtonUI adBtn = new() { TextKey = LocalizeConstant.WATCH, Height = 96 };
    private readonly NumberLabel countdown = new(TextStyle.Title with { Color = Palette.Good }) { Anchor = Anchor.Middle };
    private readonly Box countdownHolder;
    private readonly Picture clock = new() { Size = 40 };

    public BoosterElement(BoosterBuffConfigCsv booster)
    {
        this.booster = booster;
        freeBtn.Clicked = () => PlayerService.BoosterService.GetBoosterFree(booster.Id);
        adBtn.Clicked = () => PlayerService.BoosterService.HandleOnWatchAds(booster.Id, static _ => { });
        countdownHolder = new Box { Height = 96, Background = "ui/well", Children = [countdown] };
        Background = "ui/row";
        Padding = (20, 20, 24, 30);
        Gap = 28;
        Children =
        [
            new Box
            {
                Size = 216,
                CornerRadius = 30,
                Fill = Palette.Ink,
                Padding = 6,
                Children =
                [
                    new Box
                    {
                        CornerRadius = 25,
                        Clips = true,
                        Fill = IconBackgrounds[(booster.Id - 1) % IconBackgrounds.Length],
                        Children = [new Picture("ui/glow") { Anchor = Anchor.Fill, Alpha = 0.45f }, icon],
                    },
                ],
            },
            new Column
            {
                Grow = 1,
                Gap = 8,
                Children =
                [
                    new Row
                    {
                        Children =
                        [
                            new Label(TextOf(LocalizeConstant.BOOSTER_NAME_X, booster.Id), TextStyle.Heading) { Grow = 1 },
                            levelTxt,
                        ],
                    },
                    effectTxt,
                    new Row
                    {
                        Gap = 22,
                        Children =
                        [
                            new Column { Width = 330, Gap = 10, Children = [levelProgress, MakeDurationRow()] },
                            new Column { Grow = 1, Children = [freeBtn, adBtn, countdownHolder] },
                        ],
                    },
                ],
            },
        ];
    }

    /// <summary>The button for the free use. Hidden while the booster is active, and once that use is spent.</summary>
    public Node FreeButton => freeBtn;

    public void UpdateRealTime(float dt) => LoadTime();

    protected override void Created() => WorldMessenger.Sub<BoosterTriggerChange>(LoadData).AddTo(this);

    protected override void Enabled()
    {
        LoadData();
        SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateRealTime(this);
    }

    protected override void Disabled() => SingleBehaviour.Of<TimeUpdateService>().RemoveUpdateRealTime(this);

    private Row MakeDurationRow() => new()
    {
        Gap = 10,
        Children =
        [
            clock,
            new Label($"{booster.Duration / 60:0} {Text(LocalizeConstant.MINUTES)}", TextStyle.Secondary),
        ],
    };

    private void LoadData()
    {
        var service = PlayerService.BoosterService;
        var playerBooster = service.GetPlayerBooster(booster.Id);
        var effect = booster.ToEffectData(playerBooster.Level);
        icon.Key = playerBooster.IsRunning ? LoadSpriteService.LoadBoosterActive(booster.Id) : LoadSpriteService.LoadBooster(booster.Id);
        levelTxt.Text = Text(LocalizeConstant.LV_X, playerBooster.Level);
        effectTxt.Text = $"{effect.GetDetail()} {effect.GetSignedValue()}";
        levelProgress.SetData(
            playerBooster.NumberUseBuff, BoosterService.NUMBER_REQUIRE_PER_LEVEL, service.IsBoosterInMaxLevel(booster.Id));
        freeBtn.Active = !playerBooster.IsRunning && service.CanGetFree(booster.Id);
        adBtn.Active = !playerBooster.IsRunning && !freeBtn.Active;
        countdownHolder.Active = playerBooster.IsRunning;
        LoadTime();
    }

    private void LoadTime()
    {
        clock.Key = PlayerService.BoosterService.GetAutoBoosterRemainTime() < 0
            ? LoadSpriteService.LoadAutoBoosterIcon()
            : "icon_menu/clock";
        if (PlayerService.BoosterService.GetPlayerBooster(booster.Id) is { IsRunning: true } playerBooster)
        {
            countdown.Set(TimeSpan.FromSeconds(playerBooster.RemainTimeUse).ToStringForDisplay());
        }
    }
}
