using Settings.Message;
using SleepMode.Message;

namespace SleepMode;

/// <summary>Counts how long the player has done nothing, and puts the game to sleep. It fights on behind the sleep screen.</summary>
public sealed class SleepModeManager : Component, IUpdate
{
    /// <summary>Who has touched nothing for so many seconds may be elsewhere.</summary>
    private const float TimeNear = 60;

    private float timeSleep;
    private float timeCount;
    private bool isAway;

    /// <summary>Whether the sleep screen is shown. Its layer holds more than that.</summary>
    public static bool IsSleeping => UIController.ActivitySleepMode.Find(ActivityType.activity_sleep_mode) is not null;

    /// <summary>Whether the game can be seen: its window is open, and no sleep screen lies over it.</summary>
    public static bool IsWatched => !IsSleeping && !SingleBehaviour.Of<SleepModeManager>().isAway;

    /// <summary>Whether the game can be seen, and somebody has touched it lately.</summary>
    public static bool IsSomebodyThere => IsWatched && SingleBehaviour.Of<SleepModeManager>().timeCount < TimeNear;

    /// <summary>Begins to count.</summary>
    public void Initialize() => timeSleep = Singleton.Of<LoadResourceService>().LoadCsv<SleepModeConfigData>().TimeSleep;

    /// <summary>Goes to sleep at once.</summary>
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

        // Nobody wants to be greeted by a sleeping game who has just opened its window again.
        Game.Paused += () => isAway = true;
        Game.Resumed += () =>
        {
            isAway = false;
            ResetTime();
        };
    }

    private void ResetTime() => timeCount = 0;
}
