using Ads;
using TimeManager;

namespace Workbench;

/// <summary>How many ads the simulated player watches: so many a day, and a few at each look.</summary>
internal sealed class AdPatience
{
    private const int Usual = 14;

    private readonly DateTime start = TimeService.TodayMidnight;
    private readonly int watched = Service.GetAdCount();

    public AdPatience()
    {
        // Each ad is over at once, and battles keep their pace.
        Service.OnAddNewRemoveAd(-1);
        Service.X2SpeedRemoveAd = false;
    }

    /// <summary>How many there are a day.</summary>
    public int AdsADay { get; set; } = Usual;

    /// <summary>Whether there is any left for what is worth most: summons, keys, the mine, tonics and a hero.</summary>
    public static bool IsLeft => Singleton.Of<AdPatience>().Left > 0;

    /// <summary>Whether there is any left for all the rest, which takes somebody who likes ads.</summary>
    public static bool IsLeftForMore => IsLeft && Singleton.Of<AdPatience>().AdsADay > Usual;

    private static AdsService Service => Singleton.Of<AdsService>();

    private double Left
    {
        get
        {
            // Nobody watches them all at the first look of a day.
            var time = TimeService.CurrentTime - start;
            var today = Math.Min((time - TimeSpan.FromDays(time.Days) + DayByDay.Look) / DayByDay.Open, 1);
            return ((time.Days + today) * AdsADay) - (Service.GetAdCount() - watched);
        }
    }

    /// <summary>Watches an ad for something, if there is patience left.</summary>
    public static bool Watch(AdPlacementType placement, Action reward)
    {
        if (!IsLeft)
        {
            return false;
        }

        Service.ShowAd(_ => reward(), placement, "");
        return true;
    }
}
