using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>A sip is free once; then each tonic takes an ad an hour, as somebody does who looks in now and then.</summary>
    public Habit TakeTonics { get; } = new(FeatureType.booster, static () =>
    {
        const double Hour = 3600;
        var tonics = PlayerService.BoosterService;
        foreach (var tonic in tonics.Boosters.Where(tonic => !tonics.GetPlayerBooster(tonic.Id).IsRunning))
        {
            if (tonics.CanGetFree(tonic.Id))
            {
                tonics.GetBoosterFree(tonic.Id);
            }
            else if (Game.Current.Clock.Time % Hour < Pause)
            {
                tonics.HandleOnWatchAds(tonic.Id, static _ => { });
            }
        }
    });
}
