using Gameplay.Message;
using Gameplay.Mode;
using SkiaSharp;

namespace UI;

/// <summary>Announces a big boss: a banner with its portrait and name moves across the sky.</summary>
public sealed class ActivityBossFight : WindowArea, ILateUpdate
{
    private const float SlideTime = 0.3f;
    private const float ShowTime = 1.6f;
    private const float BannerRotation = -3;
    private static readonly Vector2 OffScreenOffset = new(2600, 0);

    private static readonly TextStyle NameStyle = new()
    {
        Size = 84,
        Heavy = true,
        Color = new SKColor(0xFFFFF0A8),
        LowerColor = new SKColor(0xFFFFA928),
        Outline = 0.13f,
    };

    private readonly Picture face = new() { Size = 150 };
    private readonly Label bossName = new(NameStyle);
    private readonly Label title = new(TextStyle.Strong);
    private readonly Box battleArea;
    private readonly Box shade = new() { Anchor = Anchor.Fill, Fill = Palette.Backdrop.WithAlpha(0x55), Visible = false };
    private readonly Box banner;
    private readonly Row bannerContent;
    private readonly Node? background;

    /// <param name="background">A view that is faded out while the banner is shown.</param>
    public ActivityBossFight(Node? background = null)
    {
        this.background = background;
        banner = new Box
        {
            Anchor = Anchor.FillTop,
            Margin = (0, 204, 0, 0),
            Height = 230,
            Visible = false,
            Children =
            [
                new Picture("ui/banner_boss") { Fit = PictureFit.Stretch, Anchor = Anchor.Fill },
                bannerContent = new Row
                {
                    Anchor = Anchor.Middle,
                    MaxWidth = Canvas.Width - 80,
                    Gap = 26,
                    Rotation = BannerRotation,
                    Children = [face, new Column { Children = [title, bossName] }],
                },
            ],
        };
        Children = [battleArea = new Box { Clips = true, Children = [shade, banner] }];
    }

    void ILateUpdate.LateUpdate()
    {
        if (!shade.Visible)
        {
            return;
        }

        // A sheet beside the battle may open or close meanwhile.
        FitToBattle();

        // At double speed, a weak boss or hero falls before the banner has left. The result is shown in the same place.
        if (UIController.Activities.CurrentKey is ActivityType.activity_campaign_win or ActivityType.activity_campaign_defeated
            or ActivityType.activity_campaign_lose)
        {
            banner.Visible = false;
        }
    }

    protected override void Created() => WorldMessenger.Sub<BigBossEnterMessage>(Announce).AddTo(this);

    protected override void Disabled() => shade.Visible = banner.Visible = false;

    private void Announce(BigBossEnterMessage message)
    {
        if (Board.IsRaised || !IsEnabled)
        {
            return;
        }

        face.Key = $"enemy_icons/{message.EnemyType}";
        bossName.Text = UIBossHealth.GetEnemyName(message.EnemyType);
        title.Text = ManagerModeBase.Instance!.BigBossTitle;

        FitToBattle();

        // Only the scenery gets darker, not the buttons below.
        shade.Margin = (0, 0, 0, Canvas.Height - Board.TopAt(Game.World.Camera.GroundLine));
        shade.Visible = banner.Visible = true;
        shade.Alpha = 0;
        shade.Animate().FadeTo(1, SlideTime).Delay(ShowTime).FadeTo(0, SlideTime);
        background?.Animate().FadeTo(0, SlideTime).Delay(ShowTime).FadeTo(1, SlideTime);
        banner.Position = -OffScreenOffset;
        banner.Animate().MoveTo(Vector2.Zero, SlideTime, Ease.Snap).Delay(ShowTime).MoveTo(OffScreenOffset, SlideTime, Ease.In)
            .Then(() => shade.Visible = banner.Visible = false);
    }

    // Limits the banner to the part of the window that shows the battle. Its content stays in the middle of the canvas.
    private void FitToBattle()
    {
        var (visible, end) = (Game.Canvas.VisibleArea, SheetLayout.BattleRight);
        battleArea.Margin = (0, 0, visible.Right - end, 0);
        bannerContent.Margin = (Math.Max(0, Canvas.Width - visible.Left - end), 0, Math.Max(0, visible.Left + end - Canvas.Width), 0);
    }
}
