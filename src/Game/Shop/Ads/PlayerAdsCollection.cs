namespace Ads;

/// <summary>What the player watched, and for how long they need not.</summary>
public sealed class PlayerAdsCollection : BasePlayerComponent
{
    public DateTime RemoveAdActiveTime { get; set; } = TimeConstant.TimeBase;

    /// <summary>Seconds, -1 for ever.</summary>
    public long RemoveAdDuration { get; set; }

    /// <summary>All rewarded ads ever watched.</summary>
    public int AdCount { get; set; }

    /// <summary>Seconds of double speed that are left from an ad.</summary>
    public float X2SpeedDuration { get; set; }

    /// <summary>Whether double speed is on while ads are removed.</summary>
    public bool X2SpeedRemoveAd { get; set; } = true;

    /// <summary>The midnight after which the counts of the day began.</summary>
    public DayStamp RefreshNewDayTime { get; } = new("refresh_new_day_time", TimeConstant.TimeBase);

    /// <summary>How many ads were watched for the first hero.</summary>
    public int FirstAdBonusCount { get; set; }

    /// <summary>How many flying chests were opened today.</summary>
    public int MovableAdCount { get; set; }

    /// <summary>Seconds without ads that are left, -1 for ever.</summary>
    /// <remarks>Worked out each time: what a wrong clock found to be over is there again when the clock is right.</remarks>
    public long GetRemainTime()
    {
        if (RemoveAdDuration < 0)
        {
            return AdConstant.INFINITY_DURATION;
        }

        var passed = (TimeService.CurrentTime - RemoveAdActiveTime).TotalSeconds;
        return Math.Max(0, RemoveAdDuration - (long)Math.Max(0, passed));
    }

    /// <summary>Adds days without ads to those that are left; -1 is for ever.</summary>
    public void AddRemoveAdActive(int dayAdd)
    {
        var remaining = GetRemainTime();
        if (remaining == AdConstant.INFINITY_DURATION)
        {
            return;
        }

        if (remaining == 0 || dayAdd < 0)
        {
            RemoveAdActiveTime = TimeService.CurrentTime;
            RemoveAdDuration = 0;
        }

        RemoveAdDuration = dayAdd < 0
            ? AdConstant.INFINITY_DURATION
            : RemoveAdDuration + (dayAdd * TimeConstant.SECONDS_OF_ONE_DAY);
    }

    protected override void Describe(SavedFields fields)
    {
        RemoveAdActiveTime = fields.Value("remove_ad_active_time", RemoveAdActiveTime);
        RemoveAdDuration = fields.Value("remove_ad_duration", RemoveAdDuration);

        // Written only for older versions of the game, which still read this key.
        fields.Value("remove_ad_active_status", GetRemainTime() != 0);
        AdCount = fields.Value("ad_count", AdCount);
        X2SpeedDuration = fields.Value("x2_speed_ads_duration", X2SpeedDuration);
        X2SpeedRemoveAd = fields.OnDevice.Value("x2_speed_remove_ad", X2SpeedRemoveAd);
        RefreshNewDayTime.Describe(fields);
        FirstAdBonusCount = fields.Value("first_ad_bonus_count", FirstAdBonusCount);
        MovableAdCount = fields.Value("number_watch_movable_ad", MovableAdCount);
    }
}
