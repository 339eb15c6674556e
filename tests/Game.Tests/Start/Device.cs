using Platform;

namespace Game.Tests.Start;

/// <summary>A device on which the whole game is started and played by hand.</summary>
internal sealed class Device : Stage
{
    /// <param name="folder">The folder of all devices of a test.</param>
    /// <param name="name">The folder of this one.</param>
    /// <param name="fault">Troubles outside.</param>
    /// <param name="knowsStory">Whether the story is not told any more.</param>
    /// <param name="beforeStart">Puts something in its way, which <see cref="Obstacle"/> then is.</param>
    public Device(
        string folder, string name = "device", Action<Faults>? fault = null, bool knowsStory = true, Func<IDisposable>? beforeStart = null)
        : base(folder, name)
    {
        fault?.Invoke(Platform.Faults);
        if (knowsStory)
        {
            PlayerService.TutorialService.SetPlayStoryGame();
        }

        if (LocalizeService.GetLanguageSelected().Length == 0)
        {
            LocalizeService.SaveLanguageSelected(new Locale("en"));
        }

        Obstacle = beforeStart?.Invoke();
        SingleBehaviour.Of<Initialize>().StartGame();
    }

    public IDisposable? Obstacle { get; }

    /// <summary>Whether the player can play.</summary>
    public static bool IsPlaying =>
        UIController.Screens.CurrentKey == ScreenType.screen_main_menu && UIController.Activities.Count == 0;

    /// <summary>Whether a text can be read now.</summary>
    public bool Shows(string text) => Texts().Any(label => label.Text == text);

    /// <summary>Presses a text as soon as it can be read.</summary>
    public void Press(string text)
    {
        Wait(() => Shows(text));
        Seconds(0.4);
        Tap(text);
        Seconds(0.4);
    }

    public void Back()
    {
        Game.Input.Back();
        Seconds(0.4);
    }
}
