using PlayerData;
using TimeManager;

namespace Ads;

/// <summary>What the player watched, and for how long they need not.</summary>
public sealed class PlayerAdsCollection : BasePlayerComponent
{
    private const long ForEver = -1;

    public DateTime RemoveAdActiveTime { get; set; } = TimeConstant.TimeBase;

    /// <summary>Seconds, -1 for ever.</summary>
    public long RemoveAdDuration { get; set; }

    /// <summary>All rewarded ads ever watched.</summary>
    public int AdCount { get; set; }

    /// <summary>Seconds without ads that are left, -1 for ever.</summary>
    public long GetRemainTime() => RemoveAdDuration == ForEver
        ? ForEver
        : Math.Max(0, (long)(RemoveAdActiveTime.AddSeconds(RemoveAdDuration) - TimeService.CurrentTime).TotalSeconds);

    /// <summary>Adds days without ads to those that are left; -1 is for ever.</summary>
    public void AddRemoveAdActive(int days)
    {
        if (RemoveAdDuration == ForEver)
        {
            return;
        }

        if (GetRemainTime() == 0)
        {
            RemoveAdActiveTime = TimeService.CurrentTime;
            RemoveAdDuration = 0;
        }

        RemoveAdDuration = days < 0 ? ForEver : RemoveAdDuration + (days * TimeConstant.SECONDS_OF_ONE_DAY);
    }

    protected override void Describe(SavedFields fields)
    {
        RemoveAdActiveTime = fields.Value("remove_ad_active_time", RemoveAdActiveTime);
        RemoveAdDuration = fields.Value("remove_ad_duration", RemoveAdDuration);
        AdCount = fields.Value("ad_count", AdCount);
    }
}
