[assembly: ActivityView<LoadingActivity>(ActivityType.activity_loading)]

namespace UI;

/// <summary>Covers the game while it waits for an external service, for at most ten seconds of game time.</summary>
public sealed class LoadingActivity : Activity
{
    private const float MAX_TIME_SHOW = 10;

    private readonly Picture coin = new("icon_currency/gold") { Size = 150, Anchor = Anchor.Middle };

    public override void Initialize(object[] args)
    {
        // Covers the whole window, even while the canvas is moved aside.
        Offset = new Vector2(Game.Canvas.LeftOffset, 0);
        After(MAX_TIME_SHOW, UIService.CloseLoadingActivity);
        coin.Animate().ScaleTo(new Vector2(-1, 1), 0.5f).ScaleTo(Vector2.One, 0.5f).Loop();
        coin.Animate().MoveTo(new Vector2(0, -50), 0.25f, Ease.Out).MoveTo(Vector2.Zero, 0.25f, Ease.In).Loop();
    }

    protected override Node Build() => new Box
    {
        Children =
        [
            new Backdrop(0.5f),
            new Column
            {
                Gap = 24,
                Anchor = Anchor.Middle,
                Children =
                [
                    coin,
                    new Label(Text(LocalizeConstant.LOADING_DATA), TextStyle.Title) { Align = TextAlign.Center },
                ],
            },
        ],
    };
}
