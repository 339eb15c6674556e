using Settings.Message;
using SleepMode.Message;

namespace SleepMode;

/// <summary>Begins the sleep mode after some time without input. The battle goes on meanwhile.</summary>
public sealed class SleepModeManager : Component, IUpdate
{
    /// <summary>Seconds of game time without input after which the player counts as absent.</summary>
    private const float TimeUntilAbsent = 60;

    private float sleepDelay;
    private float secondsWithoutInput;
    private bool isWindowHidden;

    /// <summary>Whether the sleep mode is on. Looks for its view, because the layer can also hold others.</summary>
    public static bool IsSleeping => UIController.ActivitySleepMode.Find(ActivityType.activity_sleep_mode) is not null;

    /// <summary>Whether the window is visible and the sleep mode is off.</summary>
    public static bool IsGameVisible => !IsSleeping && !SingleBehaviour.Of<SleepModeManager>().isWindowHidden;

    /// <summary>Whether the game is visible, and there was input during the last minute of game time.</summary>
    public static bool IsPlayerPresent => IsGameVisible && SingleBehaviour.Of<SleepModeManager>().secondsWithoutInput < TimeUntilAbsent;

    /// <summary>Reads after how many seconds the sleep mode begins. Before this call it never does.</summary>
    public void Initialize() => sleepDelay = Singleton.Of<LoadResourceService>().LoadCsv<SleepModeConfigData>().TimeSleep;

    /// <summary>Begins the sleep mode at once.</summary>
    public void EnterSleepMode()
    {
        ResetTime();
        UIService.OpenActivitySleepMode().Forget();
    }

    void IUpdate.Update()
    {
        if (isWindowHidden || IsSleeping)
        {
            return;
        }

        secondsWithoutInput = Game.Input.IsTouched || Game.Input.Events.Count > 0 ? 0 : secondsWithoutInput + Clock.Delta;
        if (sleepDelay > 0 && secondsWithoutInput >= sleepDelay && PlayerService.SettingService.IsEnableAutoSleepMode())
        {
            EnterSleepMode();
        }
    }

    protected override void Created()
    {
        WorldMessenger.Sub<CloseSleepMode>(ResetTime).AddTo(this);
        WorldMessenger.Sub<ChangeSettingSleepMode>(ResetTime).AddTo(this);

        // The time while the window is hidden does not count, so that the sleep mode does not begin when it reappears.
        Game.Paused += () => isWindowHidden = true;
        Game.Resumed += () =>
        {
            isWindowHidden = false;
            ResetTime();
        };
    }

    private void ResetTime() => secondsWithoutInput = 0;
}
