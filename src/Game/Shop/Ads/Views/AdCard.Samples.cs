using Platform;

namespace Ads;

public partial class AdCard
{
    public override IReadOnlyList<Sample> Samples =>
    [
        .. Enumerable.Range(0, AdSpots.Count).Select(static number => new Sample($"ad {number + 1}", new RunningAd(Clock))
        {
            Prepare = () => CountWatchedAds(number),
            Seconds = 3.4,
        }),
        new("earned", new RunningAd(Clock)) { Seconds = RunningAd.RewardSeconds + 0.5 },
    ];

    private static void CountWatchedAds(int count)
    {
        for (; count > 0; count--)
        {
            Singleton.Of<AdsService>().IncreaseNumberWatchAds();
        }
    }
}
