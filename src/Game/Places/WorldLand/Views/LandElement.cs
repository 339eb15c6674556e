using SkiaSharp;
using WorldLand.Message;

namespace WorldLand;

/// <summary>A land on the map, with its level, the soul to collect, and the progress of the current round.</summary>
public sealed class LandElement : BaseButtonUI
{
    private const float IslandSize = 270;
    private const float LabelFadeSeconds = 0.25f;

    /// <summary>The scale at which the picture of an island is shown.</summary>
    public const float IslandScale = IslandSize / 256;

    private static readonly Tint LockedTint = new(new SKColor(0xFFC9D0F2));

    private readonly int landId;
    private readonly Picture island;
    private readonly Picture nest = new("world_land/nest")
    {
        Size = 400,
        Floats = true,
        Anchor = Anchor.Middle,
        Offset = new Vector2(0, 130),
    };

    private readonly SoulParticles soulParticles = new() { Anchor = Anchor.Fill, Floats = true };
    private readonly NumberLabel levelTxt = new(TextStyle.Strong with { Size = 30 }) { Anchor = Anchor.Middle, MaxWidth = 56 };
    private readonly NumberLabel soulTxt = new(TextStyle.Strong with { Size = 30 });
    private readonly ProgressBar progressBar = new() { Height = 18, Anchor = Anchor.FillWidth };
    private readonly Row unlockedLabel;
    private readonly Column lockedLabel;
    private readonly Picture lockIcon = new("icon_menu/lock") { Size = 84, Anchor = Anchor.Middle, Floats = true };
    private readonly Action<float> showProgress;
    private Tween fillTween;

    public LandElement(int landId)
    {
        this.landId = landId;
        showProgress = share => progressBar.Value = share;
        Size = IslandSize;
        island = new Picture(LoadSpriteService.LoadLandIcon(landId)) { Anchor = Anchor.Fill, Floats = true };
        var name = TextOf(LocalizeConstant.LAND_ID_X, landId);
        unlockedLabel = new Row
        {
            Floats = true,
            Anchor = Anchor.Bottom,
            Offset = new Vector2(-14, 40),
            Gap = -16,
            Children =
            [
                new LevelRing(72, 6, levelTxt) { Anchor = Anchor.Left, Order = 1 },
                new Column
                {
                    Width = 250,
                    Padding = (26, 8, 14, 10),
                    CornerRadius = 18,
                    Fill = Palette.Ink.WithAlpha(0xE6),
                    Gap = 4,
                    Children =
                    [
                        new Label(name, TextStyle.Row with { Size = 25 }) { Align = TextAlign.Center },
                        new Row
                        {
                            Gap = 8,
                            Align = Anchor.Middle,
                            Children = [new Picture(LoadSpriteService.LoadCurrencyIcon(MoneyType.soul)) { Size = 36 }, soulTxt],
                        },
                        progressBar,
                    ],
                },
            ],
        };
        lockedLabel = new Column
        {
            Floats = true,
            Anchor = Anchor.Bottom,
            Offset = new Vector2(0, 22),
            Width = 270,
            Padding = (14, 8, 14, 10),
            CornerRadius = 18,
            Fill = Palette.Ink.WithAlpha(0xA6),
            Children =
            [
                new Label(name, TextStyle.Row with { Size = 25 }) { Align = TextAlign.Center },
                new Label(
                    $"{Text(LocalizeConstant.WORLD_LEVEL_TITLE)} {RequiredWorldLevel}", TextStyle.Small with { Color = Palette.Secondary })
                {
                    Align = TextAlign.Center,
                },
            ],
        };
        Clicked = OnClick;
        Children = [nest, island, soulParticles, lockIcon, lockedLabel, unlockedLabel];
    }

    private static WorldLandService Lands => PlayerService.WorldLandService;

    private int RequiredWorldLevel => Lands.Config.GetLandUnlockLevelRequired(landId);

    /// <summary>Shows or hides the name and the numbers below the island.</summary>
    public void ShowLabels(bool isShown)
    {
        _ = unlockedLabel.Animate().FadeTo(isShown ? 1 : 0, LabelFadeSeconds);
        _ = lockedLabel.Animate().FadeTo(isShown ? 1 : 0, LabelFadeSeconds);
    }

    protected override void Created()
    {
        WorldMessenger.Sub<LandEnhanceMessage>(message => OnLandUpdate(message.LandId)).AddTo(this);
        WorldMessenger.Sub<ClaimLand>(message => OnLandUpdate(message.LandId)).AddTo(this);
        WorldMessenger.Sub<UnlockNewLand>(message => OnLandUpdate(message.LandId)).AddTo(this);
        WorldMessenger.Sub<ClaimAllLand>(InitData).AddTo(this);
        WorldMessenger.Sub<LandBindingHero>(() =>
        {
            InitData();
            LoadProgress();
        }).AddTo(this);
        WorldMessenger.Sub<LandUpdateIdleSoul>(message =>
        {
            InitData();
            if (message.LandChanges.Contains(landId))
            {
                LoadProgress();
            }
        }).AddTo(this);
        InitData();
        LoadProgress();
    }

    private void OnLandUpdate(int changedLandId)
    {
        if (changedLandId == landId)
        {
            InitData();
        }
    }

    private void InitData()
    {
        var land = Lands.GetPlayerLand(landId);
        unlockedLabel.Active = land is not null;
        lockedLabel.Active = lockIcon.Active = land is null;
        island.Tint = land is null ? LockedTint : default;
        island.Alpha = land is null ? 0.75f : 1;
        soulParticles.Active = land is { IsInhabited: true };
        if (land is not null)
        {
            levelTxt.Set(land.Level);
            soulTxt.Set(land.IdleSoul);
            soulTxt.Style = soulTxt.Style with { Color = Lands.IsFull(land) ? Palette.Gold : SKColors.White };
        }
    }

    /// <summary>
    /// Fills the progress bar in the time of a round. The bar stays full if the land is full, and empty without a hero.
    /// </summary>
    private void LoadProgress()
    {
        fillTween.Stop();
        var land = Lands.GetPlayerLand(landId);
        var isFull = land is not null && Lands.IsFull(land);
        progressBar.Style = isFull ? BarStyle.Gold : BarStyle.Green;
        progressBar.Value = isFull ? 1 : 0;
        if (land is { IsInhabited: true } && !isFull)
        {
            fillTween = progressBar.Animate().Run(0, 1, WorldLandConstant.IDLE_REWARD_TIME_LOOP, showProgress).UseRealTime();
        }
    }

    private void OnClick()
    {
        if (Lands.IsHaveLand(landId))
        {
            ModalLandDetail.Open(landId);
        }
        else
        {
            UIService.ShowToastNotification(Text(LocalizeConstant.LAND_UNLOCK_AT_WORLD_LEVEL_X, RequiredWorldLevel));
        }
    }

    /// <summary>The particles above a land on which a hero lives.</summary>
    private sealed class SoulParticles : Node, IUpdate
    {
        private readonly Particles particles = new(ParticleStyle.Souls, 12)
        {
            ParticlesPerSecond = 1.6f,
            Area = SKRect.Create(-IslandSize / 4, 0, IslandSize / 2, 30),
        };

        public void Update() => particles.Advance(Clock.RealDelta);

        protected override void Paint(Painter painter)
        {
            painter.Push(Matrix3x2.CreateTranslation(Extent / 2));
            particles.Draw(painter);
            painter.Pop();
        }
    }
}
