using Start;
using UI.Model;

[assembly: ActivityView<ActivityStartGame>(ActivityType.activity_start_game)]

namespace UI.Model;

/// <summary>Shows the progress of loading in front of the title picture.</summary>
public sealed class ActivityStartGame : Activity, IUpdate
{
    /// <summary>The number of tips in the texts.</summary>
    public const int TipCount = 6;

    private const float LOADING_SECOND = 3;
    private const int FinishFrames = 10;

    // The distance between the loading bar with its tip and the lower edge of the window, and how much it changes if the
    // title picture is enlarged: they have to stay below the hedge, which reaches further down then.
    private const float BottomMargin = 100;
    private const float BottomMarginPerZoom = -300;

    private readonly LoadingBar loadingBar = new() { Height = 62 };
    private readonly Label statusTxt = new(TextStyle.Button with { Size = 31 });
    private readonly NumberLabel percentTxt = new(TextStyle.Button with { Size = 31 });
    private readonly Label tipTxt = new(TextStyle.Body with { Size = 30 }) { Align = TextAlign.Center };

    private readonly Column content = new() { Width = 838, Gap = 26, Anchor = Anchor.Bottom };

    public override IReadOnlyList<Sample> Samples =>
    [
        new("outside", StartStage.ExternalServices) { Prepare = ShowSplash },
        new("progress", StartStage.Progress) { Prepare = ShowSplash, Seconds = 3 },
    ];

    public override void Initialize(object[] args)
    {
        if (args is [StartStage stage])
        {
            Show(stage);
        }
    }

    public void Update()
    {
        Span<char> text = stackalloc char[8];
        text.TryWrite($"{(int)(loadingBar.Value * 100)}%", out var length);
        percentTxt.Set(text[..length]);
    }

    /// <summary>Shows the text of a stage, and moves the bar to the mark of that stage.</summary>
    public void Show(StartStage stage)
    {
        var (progressIndex, text) = stage switch
        {
            StartStage.ExternalServices => (1, LocalizeConstant.LOADING_THIRD_PARTY),
            StartStage.Tables => (2, LocalizeConstant.LOADING_CSV),
            StartStage.Progress => (3, LocalizeConstant.LOADING_COLLECTION_DATA),
            _ => (4, LocalizeConstant.LOADING_BATTLE),
        };
        loadingBar.SetData(progressIndex, LOADING_SECOND);
        statusTxt.Text = Text(text);
        if (tipTxt.Text.Length == 0)
        {
            tipTxt.Text = TextOf(LocalizeConstant.LOADING_TIP_X, Game.Random.Next(TipCount) + 1);
        }
    }

    /// <summary>Fills the bar. The task ends when the bar is full.</summary>
    public async Task Finish()
    {
        loadingBar.SetData(4, (float)(FinishFrames * Engine.Game.FixedFrameSeconds));
        for (var i = 0; i < FinishFrames; i++)
        {
            await GameTask.NextFrame();
        }
    }

    private static void ShowSplash() =>
        UIController.Activities.Show(ActivityType.activity_splash_art, playAnimation: false).Forget();

    protected override void Created() =>
        Game.Canvas.RunOnResize(
            () => content.Margin = (0, 0, 0, BottomMargin + (BottomMarginPerZoom * (ActivitySplashArt.EmptyValley.Zoom - 1))), Lifetime);

    protected override Node Build()
    {
        loadingBar.SetData(0, 0);
        loadingBar.Add(new Row { Gap = 12, Align = Anchor.Middle, Children = [statusTxt, percentTxt] });
        content.Add(loadingBar);
        content.Add(tipTxt);
        return new WindowArea
        {
            Children =
            [
                content,
                new Label($"Ver {Game.Options.Version}", TextStyle.Secondary with { Size = 24 })
                {
                    Anchor = Anchor.BottomRight,
                    Margin = (0, 0, 28, 18),
                },
            ],
        };
    }
}
