using Settings.Message;
using SleepMode.Message;

namespace SleepMode;

/// <summary>Opens the sleep screen after some time without input. The battle goes on behind it.</summary>
public sealed class SleepModeManager : Component, IUpdate
{
    /// <summary>Seconds without input after which the player may have gone away.</summary>
    private const float TimeNear = 60;

    private float timeSleep;
    private float timeCount;
    private bool isAway;

    /// <summary>Whether the sleep screen is open. Its layer also holds other views, so looks for this one.</summary>
    public static bool IsSleeping => UIController.ActivitySleepMode.Find(ActivityType.activity_sleep_mode) is not null;

    /// <summary>Whether the game can be seen: its window is open, and no sleep screen lies over it.</summary>
    public static bool IsGameVisible => !IsSleeping && !SingleBehaviour.Of<SleepModeManager>().isAway;

    /// <summary>Whether the game can be seen, and there was input lately.</summary>
    public static bool IsPlayerPresent => IsGameVisible && SingleBehaviour.Of<SleepModeManager>().timeCount < TimeNear;

    /// <summary>Reads after how many seconds the sleep screen opens. Until then it never does.</summary>
    public void Initialize() => timeSleep = Singleton.Of<LoadResourceService>().LoadCsv<SleepModeConfigData>().TimeSleep;

    /// <summary>Opens the sleep screen at once.</summary>
    public void EnterSleepMode()
    {
        ResetTime();
        UIService.OpenActivitySleepMode().Forget();
    }

    void IUpdate.Update()
    {
        if (isAway || IsSleeping)
        {
            return;
        }

        timeCount = Game.Input.IsTouched || Game.Input.Events.Count > 0 ? 0 : timeCount + Clock.Delta;
        if (timeSleep > 0 && timeCount >= timeSleep && PlayerService.SettingService.IsEnableAutoSleepMode())
        {
            EnterSleepMode();
        }
    }

    protected override void Created()
    {
        WorldMessenger.Sub<CloseSleepMode>(ResetTime).AddTo(this);
        WorldMessenger.Sub<ChangeSettingSleepMode>(ResetTime).AddTo(this);

        // The time while the window is hidden does not count: a player who comes back must not find the sleep screen.
        Game.Paused += () => isAway = true;
        Game.Resumed += () =>
        {
            isAway = false;
            ResetTime();
        };
    }

    private void ResetTime() => timeCount = 0;
}
