using Ads;
using TimeManager;

namespace Workbench;

/// <summary>Decides when the simulated player watches an ad: a number a day, spread over the hours of play.</summary>
internal sealed class AdPatience
{
    private const int Usual = 14;

    private readonly DateTime start = TimeService.TodayMidnight;
    private readonly int watched = Service.GetAdCount();

    public AdPatience()
    {
        // The rewards of ads come at once, but battles keep their normal speed.
        Service.OnAddNewRemoveAd(-1);
        Service.X2SpeedRemoveAd = false;
    }

    /// <summary>The number of ads a day.</summary>
    public int AdsADay { get; set; } = Usual;

    /// <summary>
    /// Whether the player watches an ad for what is worth most: summons, keys, the mine, tonics and a hero.
    /// </summary>
    public static bool IsLeft => Singleton.Of<AdPatience>().Left > 0;

    /// <summary>Whether the player watches an ad for anything else. Only those with more ads than usual do.</summary>
    public static bool IsLeftForMore => IsLeft && Singleton.Of<AdPatience>().AdsADay > Usual;

    private static AdsService Service => Singleton.Of<AdsService>();

    private double Left
    {
        get
        {
            // The ads of a day become available bit by bit while the window is open.
            var time = TimeService.CurrentTime - start;
            var today = Math.Min((time - TimeSpan.FromDays(time.Days) + DayByDay.Look) / DayByDay.Open, 1);
            return ((time.Days + today) * AdsADay) - (Service.GetAdCount() - watched);
        }
    }

    /// <summary>Watches an ad if the player still wants to, and returns whether they did.</summary>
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
