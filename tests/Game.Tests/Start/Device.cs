using Platform;

namespace Game.Tests.Start;

/// <summary>Starts the whole game, and controls it by its buttons, as a player does.</summary>
internal sealed class Device : TestHost
{
    /// <param name="folder">The folder of all devices of a test.</param>
    /// <param name="name">The folder of this device inside it.</param>
    /// <param name="fault">Sets faults of the platform, such as a missing network.</param>
    /// <param name="knowsStory">Whether the player has seen the story already, so that it is left out.</param>
    /// <param name="beforeStart">Called before the start, to hinder it, such as by locking a file.</param>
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

    /// <summary>The result of beforeStart. Disposing it lets the start go on.</summary>
    public IDisposable? Obstacle { get; }

    /// <summary>Whether the main screen is open without any activity.</summary>
    public static bool IsPlaying =>
        UIController.Screens.CurrentKey == ScreenType.screen_main_menu && UIController.Activities.Count == 0;

    /// <summary>Whether a label has this text now.</summary>
    public bool Shows(string text) => Labels().Any(label => label.Text == text);

    /// <summary>Waits until a label has this text, and clicks it.</summary>
    public void Press(string text)
    {
        Wait(() => Shows(text));
        RunSeconds(0.4);
        Click(text);
        RunSeconds(0.4);
    }

    public void PressBackKey()
    {
        Game.Input.PressBack();
        RunSeconds(0.4);
    }
}
