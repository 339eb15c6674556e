namespace Ads;

/// <summary>The saved data about ads: how many were watched, and for how long they are removed.</summary>
public sealed class PlayerAdsCollection : BasePlayerComponent
{
    /// <summary>The days without ads.</summary>
    public PurchasedTime DaysWithoutAds { get; } = new("remove_ad_active_time", "remove_ad_duration");

    /// <summary>How many rewarded ads were ever counted, including those that the player no longer had to watch.</summary>
    public int AdCount { get; set; }

    /// <summary>Seconds of double speed that are left from an ad.</summary>
    public float X2SpeedDuration { get; set; }

    /// <summary>Whether the player has switched double speed on. Only used while ads are removed.</summary>
    public bool X2SpeedRemoveAd { get; set; } = true;

    /// <summary>The day of the last reset of the daily counts.</summary>
    public DayStamp RefreshNewDayTime { get; } = new("refresh_new_day_time", TimeConstant.TimeBase);

    /// <summary>How many ads the player has watched toward the hero that the first ads bring.</summary>
    public int FirstAdBonusCount { get; set; }

    /// <summary>How many flying chests were opened today.</summary>
    public int MovableAdCount { get; set; }

    /// <summary>Seconds without ads that are left, -1 for ever.</summary>
    /// <remarks>
    /// Computed each time, so that days which seem over while the clock is ahead come back once it is right.
    /// </remarks>
    public long GetRemainTime() =>
        DaysWithoutAds.IsPermanent ? AdConstant.INFINITY_DURATION : (long)Math.Ceiling(DaysWithoutAds.TimeLeft.TotalSeconds);

    protected override void Describe(SavedFields fields)
    {
        DaysWithoutAds.Describe(fields);

        // Written only for older versions of the game, which still read this key.
        fields.Value("remove_ad_active_status", GetRemainTime() != 0);
        AdCount = fields.Value("ad_count", AdCount);
        X2SpeedDuration = fields.Value("x2_speed_ads_duration", X2SpeedDuration);
        X2SpeedRemoveAd = fields.DeviceOnly.Value("x2_speed_remove_ad", X2SpeedRemoveAd);
        RefreshNewDayTime.Describe(fields);
        FirstAdBonusCount = fields.Value("first_ad_bonus_count", FirstAdBonusCount);
        MovableAdCount = fields.Value("number_watch_movable_ad", MovableAdCount);
    }
}
