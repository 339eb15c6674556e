using TimeManager;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>
    /// Uses each booster twice a day, unless it is still active: the first time ever for free, and then for ads, even if the
    /// player has no ads left for anything else.
    /// </summary>
    public Habit UseBoosters { get; } = new BoosterUser().Habit;

    private sealed class BoosterUser
    {
        private static readonly TimeSpan TimeBetweenUses = DaySimulation.DailyOpenTime / 2;

        private readonly Dictionary<int, DateTime> nextUseTimes = [];

        public Habit Habit => new(FeatureType.booster, () =>
        {
            var boosters = PlayerService.BoosterService;
            foreach (var booster in boosters.Boosters.Where(
                booster => TimeService.CurrentTime >= nextUseTimes.GetValueOrDefault(booster.Id) &&
                    !boosters.GetPlayerBooster(booster.Id).IsRunning))
            {
                if (boosters.CanGetFree(booster.Id))
                {
                    boosters.GetBoosterFree(booster.Id);
                }
                else if (Singleton.Of<AdBudget>().AdsPerDay > 0)
                {
                    boosters.HandleOnWatchAds(booster.Id, static _ => { });
                }

                nextUseTimes[booster.Id] = TimeService.CurrentTime + TimeBetweenUses;
            }
        });
    }
}
