using UnlockFeature;
using Utils;

namespace Workbench;

/// <summary>What a player who uses everything does with a feature, once a minute while it is open.</summary>
/// <param name="Feature">What must be open.</param>
/// <param name="Do">Does it by the feature's own service, as a hand would.</param>
internal sealed record Habit(FeatureType Feature, Action Do);

/// <summary>All that the simulated player knows to do. Each feature adds its own in a file of this folder.</summary>
internal sealed partial class Habits : Registry<Habit>
{
    private const double Pause = 60;

    private double next;

    /// <summary>Does whatever is due.</summary>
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

        // Rewards have been looked at.
        UIService.CloseAllModals();
    }
}
