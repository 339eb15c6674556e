using UnlockFeature;
using Utils;

namespace Workbench;

/// <summary>What the simulated player does with a feature, once a minute while it is unlocked.</summary>
/// <param name="Feature">The feature that must be unlocked.</param>
/// <param name="Do">Calls the service of the feature, as its buttons do.</param>
internal sealed record Habit(FeatureType Feature, Action Do);

/// <summary>All habits of the simulated player. Each feature adds its own in a file of this folder.</summary>
internal sealed partial class Habits : Registry<Habit>
{
    private const double Pause = 60;

    private double next;

    /// <summary>Runs all habits, if a minute has passed since the last time.</summary>
    public void Follow()
    {
        if (Game.Current.Clock.Time < next)
        {
            return;
        }

        next = Game.Current.Clock.Time + Pause;
        foreach (var habit in Entries.Where(static habit => Ways.Use(habit.Feature)))
        {
            habit.Do();
        }

        // Closes the windows that show rewards.
        UIService.CloseAllModals();
    }
}
