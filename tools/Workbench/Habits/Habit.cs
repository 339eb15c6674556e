using UnlockFeature;
using Utils;

namespace Workbench;

/// <summary>The actions of the simulated player in a feature. They run once a minute while it is unlocked.</summary>
/// <param name="Feature">The feature that must be unlocked.</param>
/// <param name="Run">Calls the service of the feature, as its buttons do.</param>
internal sealed record Habit(FeatureType Feature, Action Run);

/// <summary>All habits of the simulated player. Each feature adds its own in a file of this folder.</summary>
internal sealed partial class Habits : Registry<Habit>
{
    private const double SecondsBetweenRuns = 60;

    private double nextRunTime;

    /// <summary>Runs all habits, if a minute has passed since the last time.</summary>
    public void RunDue()
    {
        if (Game.Current.Clock.Time < nextRunTime)
        {
            return;
        }

        nextRunTime = Game.Current.Clock.Time + SecondsBetweenRuns;

        // The order decides what players with little time do, as only one battle can run. It must not depend on the order
        // of the files.
        foreach (var habit in Entries.Where(static habit => FeatureChoice.IsUsed(habit.Feature)).OrderBy(static habit => habit.Feature))
        {
            habit.Run();
        }

        // Closes the modals that show rewards.
        UIService.CloseAllModals();
    }
}
