using Engine;
using Foundation.Singletons;
using Localize;
using PlayerData;
using ScreenNavigator;
using Start;
using Tracking;
using UI;
using UI.Model;

[assembly: ActivityView<ActivityStartGame>(ActivityType.activity_start_game)]

namespace UI.Model;

/// <summary>Tells how far the game has come, above the first picture, until the player can play.</summary>
public sealed class ActivityStartGame : Activity, IUpdate
{
    private const float LOADING_SECOND = 3;
    private const int LastFrames = 10;

    private readonly LoadingBar loadingBar = new() { Height = 62 };
    private readonly Label statusTxt = new(TextStyle.Button with { Size = 31 });
    private readonly NumberLabel percent = new(TextStyle.Button with { Size = 31 });
    private readonly Label tip = new(TextStyle.Body with { Size = 29 }) { Align = TextAlign.Center };

    public override void Initialize(object[] args) => Load().Forget();

    public void Update()
    {
        Span<char> text = stackalloc char[8];
        text.TryWrite($"{(int)(loadingBar.Value * 100)}%", out var length);
        percent.Set(text[..length]);
    }

    protected override Node Build()
    {
        loadingBar.SetData(0, 0);
        loadingBar.Add(new Row { Gap = 12, Align = Anchor.Middle, Children = [statusTxt, percent] });
        return new Box
        {
            Children =
            [
                new Column { Width = 838, Gap = 26, Anchor = Anchor.Top, Margin = (0, 1690, 0, 0), Children = [loadingBar, tip] },
                new WindowArea
                {
                    Children =
                    [
                        new Label($"Ver {Game.Options.Version}", TextStyle.Soft with { Size = 24 })
                        {
                            Anchor = Anchor.BottomRight,
                            Margin = (0, 0, 28, 18),
                        },
                    ],
                },
            ],
        };
    }

    private static void Close()
    {
        UIService.CloseActivityAsync(ActivityType.activity_start_game).Forget();
        UIService.CloseActivityAsync(ActivityType.activity_splash_art).Forget();
    }

    private async Task Load()
    {
        var began = Clock.RealTime;
        var start = Singleton.Of<StartUp>();
        await start.Prepare(Show);
        var hasStory = !PlayerService.TutorialService.IsPlayStoryGame();
        if (hasStory)
        {
            // It begins the first battle itself.
            await UIService.OpenActivityAsync(ActivityType.activity_story, playAnimation: false);
        }
        else
        {
            await start.Play();
            loadingBar.SetData(4, (float)(LastFrames * Game.PlainFrame));
            for (var i = 0; i < LastFrames; i++)
            {
                await GameTask.NextFrame();
            }
        }

        Close();
        if (!hasStory && UIController.Screens.Current is ScreenMainMenu home)
        {
            home.CheckShowPopup(200).Forget();
        }

        FirebaseTracker.LogLoadingScreen(FirebaseEventName.LOADING_SCREEN_GOING_TO_BATTLE);
        Singleton.Of<PlayerSaveLoadService>().IsStart = true;
        Log.Info($"Load game time: {Clock.RealTime - began:0.00}");
    }

    private void Show(StartStage stage)
    {
        var (mark, text) = stage switch
        {
            StartStage.Outside => (1, LocalizeConstant.LOADING_THIRD_PARTY),
            StartStage.Tables => (2, LocalizeConstant.LOADING_CSV),
            StartStage.Progress => (3, LocalizeConstant.LOADING_COLLECTION_DATA),
            _ => (4, LocalizeConstant.LOADING_BATTLE),
        };
        loadingBar.SetData(mark, LOADING_SECOND);
        statusTxt.Text = Text(text);
    }
}
