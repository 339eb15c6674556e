using Ads;

namespace Roulette;

/// <summary>The saved data about the roulette: how often the player has spun the wheel today.</summary>
public sealed class PlayerRouletteCollection : BasePlayerComponent
{
    /// <summary>How many spins the player has used today, free ones and those for ads.</summary>
    public int NumberSpin { get; set; }

    /// <summary>The day on which the spins were last reset.</summary>
    public DayStamp TimeRefresh { get; } = new("time_refresh", TimeService.TodayMidnight);

    public bool CanSpinFree { get; set; } = true;

    public DailyAds Ads { get; } = new("number_watch_ad", "next_time_watch_ad");

    public void OnSpin(bool isFree)
    {
        // An ad may have begun before midnight. It must not use up the free spin of the new day.
        CanSpinFree &= !isFree;
        NumberSpin++;
    }

    public void OnRefreshNewDay()
    {
        (NumberSpin, CanSpinFree) = (0, true);
        Ads.Reset();
    }

    protected override void Describe(SavedFields fields)
    {
        NumberSpin = fields.Value("number_spin", NumberSpin);
        TimeRefresh.Describe(fields);
        CanSpinFree = fields.Value("can_spin_free", CanSpinFree);
        Ads.Describe(fields);
    }
}
