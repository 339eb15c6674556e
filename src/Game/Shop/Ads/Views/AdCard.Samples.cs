using Platform;

namespace Ads;

public partial class AdCard
{
    public override IReadOnlyList<Sample> Samples =>
    [
        .. Enumerable.Range(0, Spots.Count).Select(static number => new Sample($"ad {number + 1}", new RunningAd(Clock))
        {
            Prepare = () => Skip(number),
            Seconds = 3.4,
        }),
        new("earned", new RunningAd(Clock)) { Seconds = RunningAd.Length + 0.5 },
    ];

    private static void Skip(int ads)
    {
        for (; ads > 0; ads--)
        {
            Singleton.Of<AdsService>().IncreaseNumberWatchAds();
        }
    }
}
