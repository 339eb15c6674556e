using TimeManager;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>A sip is free once; then each tonic takes an ad every four hours, whatever else there is to watch.</summary>
    public Habit TakeTonics { get; } = new(FeatureType.booster, static () =>
    {
        const int HoursBetween = 4;
        var tonics = PlayerService.BoosterService;
        foreach (var tonic in tonics.Boosters.Where(tonic => !tonics.GetPlayerBooster(tonic.Id).IsRunning))
        {
            if (tonics.CanGetFree(tonic.Id))
            {
                tonics.GetBoosterFree(tonic.Id);
            }
            else if (TimeService.CurrentTime.Hour % HoursBetween == 0 && Singleton.Of<AdPatience>().AdsADay > 0)
            {
                tonics.HandleOnWatchAds(tonic.Id, static _ => { });
            }
        }
    });
}
