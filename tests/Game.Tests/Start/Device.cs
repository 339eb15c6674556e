using System.Diagnostics;
using Engine;
using Foundation.Singletons;
using Localize;
using Platform;
using PlayerData;
using UI;
using Xunit;

namespace Game.Tests.Start;

/// <summary>A device on which the whole game is started and played by hand. Devices of one folder share a cloud.</summary>
internal sealed class Device : IDisposable
{
    private readonly Engine.Game game;
    private readonly Stopwatch time = Stopwatch.StartNew();
    private double last;

    /// <param name="folder">The folder of all devices of a test.</param>
    /// <param name="name">The folder of this one.</param>
    /// <param name="fault">Troubles outside.</param>
    /// <param name="knowsStory">Whether the story is not told any more.</param>
    public Device(string folder, string name = "device", Action<Faults>? fault = null, bool knowsStory = true)
    {
        game = new Engine.Game(new GameOptions
        {
            DataFolder = Path.Combine(folder, name),
            CloudFolder = Path.Combine(folder, "cloud"),
            ContentFolder = ContentFolder.Find(),
            Draws = false,
        });
        fault?.Invoke(PlatformServices.Current.Faults);
        if (knowsStory)
        {
            PlayerService.TutorialService.SetPlayStoryGame();
        }

        if (LocalizeService.GetLanguageSelected().Length == 0)
        {
            LocalizeService.SaveLanguageSelected(new Locale("en"));
        }

        SingleBehaviour.Of<Initialize>().StartGame();
    }

    /// <summary>Whether the player can play.</summary>
    public static bool IsPlaying =>
        UIController.Screens.CurrentKey == ScreenType.screen_main_menu && UIController.Activities.Count == 0;

    public bool WantsToQuit => game.WantsToQuit;

    /// <summary>Lets the game go on until something holds, and tells how many of its seconds that took.</summary>
    public double Until(Func<bool> condition, double seconds = 20)
    {
        var start = game.Clock.RealTime;
        while (!condition())
        {
            Assert.True(game.Clock.RealTime - start < seconds, "It takes too long.");
            var now = time.Elapsed.TotalSeconds;
            game.Frame(now - last);
            last = now;
            Thread.Sleep(1);
        }

        return game.Clock.RealTime - start;
    }

    /// <summary>Lets the game go on until some work has ended.</summary>
    public void Until(Task work)
    {
        Until(() => work.IsCompleted);
        work.GetAwaiter().GetResult();
    }

    /// <summary>Lets so many seconds of the game pass at once, for what comes and goes before the player's eyes.</summary>
    public void Pass(double seconds)
    {
        for (var left = seconds; left > 0; left -= Engine.Game.PlainFrame)
        {
            game.Frame(Engine.Game.PlainFrame);
        }
    }

    /// <summary>Whether a text can be read now.</summary>
    public bool Shows(string text) => Find(text) is not null;

    /// <summary>Taps on a text as soon as it can be read.</summary>
    public void Tap(string text)
    {
        Until(() => Shows(text));
        Pass(0.4);
        game.Interface.Settle();
        var place = Find(text)!.Center;
        game.Input.Down(place);
        Pass(0.05);
        game.Input.Up(place);
        Pass(0.4);
    }

    public void Back()
    {
        game.Input.Back();
        Pass(0.4);
    }

    public void Dispose() => game.Dispose();

    private Label? Find(string text) => Below(game.Interface).LastOrDefault(label => label.Text == text);

    private static IEnumerable<Label> Below(SceneObject top) => top is not Node { Active: true, Alpha: > 0 } ? []
        : top is Label label ? [label]
        : top.Children.SelectMany(Below);
}
