using Ads;
using TimeManager;

namespace Workbench;

/// <summary>
/// Decides when the simulated player watches an ad: a number of ads each day, spread over the hours of play.
/// </summary>
internal sealed class AdBudget
{
    private const int UsualAdsPerDay = 14;

    private readonly DateTime start = TimeService.TodayMidnight;
    private readonly int adsBeforeStart = Service.GetAdCount();

    public AdBudget()
    {
        RemoveAds();

        // The double speed of battles, which is a part of the purchase, stays off.
        Service.X2SpeedRemoveAd = false;
    }

    /// <summary>How many ads the player watches each day.</summary>
    public int AdsPerDay { get; set; } = UsualAdsPerDay;

    /// <summary>
    /// Whether the player watches an ad for the most valuable rewards: summons, keys, the mine and a hero.
    /// </summary>
    public static bool HasAdsLeft => Singleton.Of<AdBudget>().AdsLeft > 0;

    /// <summary>
    /// Whether the player watches an ad for any other reward. Only players with more ads than usual do.
    /// </summary>
    public static bool HasExtraAdsLeft => HasAdsLeft && Singleton.Of<AdBudget>().AdsPerDay > UsualAdsPerDay;

    private static AdsService Service => Singleton.Of<AdsService>();

    private double AdsLeft
    {
        get
        {
            // The ads of a day become available little by little while the game is open.
            var elapsedTime = TimeService.CurrentTime - start;
            var timeOfDay = elapsedTime - TimeSpan.FromDays(elapsedTime.Days);
            var shareOfDay = Math.Min((timeOfDay + DaySimulation.HourlyPlayTime) / DaySimulation.DailyOpenTime, 1);
            return ((elapsedTime.Days + shareOfDay) * AdsPerDay) - (Service.GetAdCount() - adsBeforeStart);
        }
    }

    /// <summary>
    /// Buys a day without ads if there is none left, as after a jump of the clock. The player gets the rewards of ads at once
    /// then, and does not have to wait for each ad.
    /// </summary>
    public void RemoveAds()
    {
        if (!Service.CanActiveRemoveAd())
        {
            var hasDoubleSpeed = Service.X2SpeedRemoveAd;
            Service.OnAddNewRemoveAd(1);
            Service.X2SpeedRemoveAd = hasDoubleSpeed;
        }
    }

    /// <summary>Watches an ad and gives its reward. Does nothing and returns false if no ads are left.</summary>
    public static bool TryWatch(AdPlacementType placement, Action reward)
    {
        if (!HasAdsLeft)
        {
            return false;
        }

        Service.ShowAd(_ => reward(), placement, "");
        return true;
    }
}
