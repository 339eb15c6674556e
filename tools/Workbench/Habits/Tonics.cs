using TimeManager;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>
    /// Takes each tonic twice a day: once for free, and later for ads, even if none are left for anything else.
    /// </summary>
    public Habit TakeTonics { get; } = new TonicDrinker().Habit;

    private sealed class TonicDrinker
    {
        private static readonly TimeSpan Pause = DayByDay.Open / 2;

        private readonly Dictionary<int, DateTime> next = [];

        public Habit Habit => new(FeatureType.booster, () =>
        {
            var tonics = PlayerService.BoosterService;
            foreach (var tonic in tonics.Boosters.Where(tonic => TimeService.CurrentTime >= next.GetValueOrDefault(tonic.Id)))
            {
                if (tonics.CanGetFree(tonic.Id))
                {
                    tonics.GetBoosterFree(tonic.Id);
                }
                else if (Singleton.Of<AdPatience>().AdsADay > 0)
                {
                    tonics.HandleOnWatchAds(tonic.Id, static _ => { });
                }

                next[tonic.Id] = TimeService.CurrentTime + Pause;
            }
        });
    }
}
