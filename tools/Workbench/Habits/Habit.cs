using Gameplay;
using Gameplay.Campaign;
using Gameplay.Mode;
using UnlockFeature;
using Utils;

namespace Workbench;

/// <summary>The actions of the simulated player in a feature. They run once a minute while it is unlocked.</summary>
/// <param name="Feature">The feature that must be unlocked.</param>
/// <param name="Run">Calls the service of the feature, as its buttons do.</param>
internal sealed record Habit(FeatureType Feature, Action Run)
{
    /// <summary>
    /// Whether the habit leaves the campaign for another battle. It then waits for the end of the stage, because the stage
    /// begins again when the player returns.
    /// </summary>
    public bool LeavesCampaign { get; init; }
}

/// <summary>All habits of the simulated player. Each feature adds its own in a file of this folder.</summary>
internal sealed partial class Habits : Registry<Habit>
{
    private const double SecondsBetweenRuns = 60;

    private double nextRunTime;
    private double nextBattleTime;

    // Whether the hero has won no wave of the stage yet, or has lost to its boss.
    private static bool CanLeaveCampaign => ManagerModeBase.Instance is { GameplayMode: GameplayMode.campaign } &&
        PlayerService.CampaignService.CurrentWave is CampaignConstant.WAVE_MIN or CampaignConstant.WAVE_LOOP;

    /// <summary>Runs all habits for which a minute has passed since the last time.</summary>
    public void RunDue()
    {
        Singleton.Of<AdBudget>().RemoveAds();
        RunDue(ref nextRunTime, leavesCampaign: false);
        if (CanLeaveCampaign)
        {
            RunDue(ref nextBattleTime, leavesCampaign: true);
        }
    }

    private void RunDue(ref double nextTime, bool leavesCampaign)
    {
        if (Game.Current.Clock.Time < nextTime)
        {
            return;
        }

        nextTime = Game.Current.Clock.Time + SecondsBetweenRuns;

        // The order decides what players with little time do, as only one battle can run. It must not depend on the order
        // of the files.
        foreach (var habit in Entries.Where(habit => habit.LeavesCampaign == leavesCampaign && FeatureChoice.IsUsed(habit.Feature))
            .OrderBy(static habit => habit.Feature))
        {
            habit.Run();
        }

        // Closes the modals that show rewards.
        UIService.CloseAllModals();
    }
}
