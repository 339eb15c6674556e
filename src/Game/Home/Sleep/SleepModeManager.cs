using Settings.Message;
using SleepMode.Message;

namespace SleepMode;

/// <summary>Counts how long the player has done nothing, and puts the game to sleep. It fights on behind the sleep screen.</summary>
public sealed class SleepModeManager : Component, IUpdate
{
    private float timeSleep;
    private float timeCount;
    private bool isAway;

    /// <summary>Whether the sleep screen is shown. Its layer holds more than that.</summary>
    public static bool IsSleeping => UIController.ActivitySleepMode.Find(ActivityType.activity_sleep_mode) is not null;

    /// <summary>Whether the game can be seen: its window is open, and no sleep screen lies over it.</summary>
    public static bool IsWatched => !IsSleeping && !SingleBehaviour.Of<SleepModeManager>().isAway;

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
        if (timeSleep <= 0 || isAway || IsSleeping || !PlayerService.SettingService.IsEnableAutoSleepMode())
        {
            return;
        }

        timeCount += Clock.Delta;
        if (timeCount >= timeSleep)
        {
            EnterSleepMode();
        }
        else if (Game.Input.IsTouched || Game.Input.Events.Count > 0)
        {
            ResetTime();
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
