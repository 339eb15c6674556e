namespace Ads;

/// <summary>The rules for one offer of rewards for ads: a limited number of ads each day, with a pause after each.</summary>
/// <remarks>
/// The saved collection of a feature has a <see cref="DailyAds"/>, which its service resets each day. The service has an
/// offer:
/// <code>
/// Ads = new AdOffer(() => Collection.Ads, () => config.AdsPerDay, SavePlayerCollection)
/// {
///     Cooldown = TimeSpan.FromMinutes(10),
/// };
/// </code>
/// </remarks>
public sealed class AdOffer
{
    private readonly Func<DailyAds> getDailyAds;
    private readonly Func<int> getLimit;
    private readonly Action save;

    /// <param name="getDailyAds">
    /// Returns the saved count of watched ads. Called each time, as the player may switch to another save.
    /// </param>
    /// <param name="getLimit">Returns how many ads can be watched each day.</param>
    /// <param name="save">Marks the collection as changed.</param>
    public AdOffer(Func<DailyAds> getDailyAds, Func<int> getLimit, Action save) =>
        (this.getDailyAds, this.getLimit, this.save) = (getDailyAds, getLimit, save);

    /// <summary>The pause after each ad.</summary>
    public TimeSpan Cooldown { get; init; }

    /// <summary>The result code when all ads of today have been watched.</summary>
    public int NoneLeftCode { get; init; } = LogicCode.REACH_MAX_NUMBER_WATCH_AD;

    /// <summary>The result code during the pause after an ad.</summary>
    public int TooSoonCode { get; init; } = LogicCode.AD_IN_COUNT_DOWN;

    /// <summary>How many ads can be watched each day.</summary>
    public int DailyLimit => getLimit();

    /// <summary>How many ads are left today.</summary>
    public int AdsLeft => Math.Max(DailyLimit - getDailyAds().WatchedCount, 0);

    /// <summary>The time until the next ad. It is never longer than the pause, even if the clock was wrong.</summary>
    public TimeSpan RemainingCooldown
    {
        get
        {
            var dailyAds = getDailyAds();
            dailyAds.NextAdTime = TimeService.CorrectSavedTime(dailyAds.NextAdTime, Cooldown);
            var remainingTime = TimeService.ClampEnd(dailyAds.NextAdTime, Cooldown) - TimeService.CurrentTime;
            return remainingTime > TimeSpan.Zero ? remainingTime : TimeSpan.Zero;
        }
    }

    public bool CanWatch => AdsLeft > 0 && RemainingCooldown == TimeSpan.Zero;

    /// <summary>Returns success if an ad can be watched now, and otherwise the reason why not.</summary>
    public ResultCode CheckCanWatch() => new ResultCode().WithLogicCode(
        AdsLeft == 0 ? NoneLeftCode : RemainingCooldown > TimeSpan.Zero ? TooSoonCode : LogicCode.SUCCESS);

    /// <summary>
    /// Shows an ad, and counts it once it was watched. If none can be watched now, the player is told why.
    /// </summary>
    /// <param name="placement">Where the player watches.</param>
    /// <param name="callback">Called with whether the reward is earned. It has to give the reward.</param>
    /// <param name="placementParam">Tells offers of the same placement apart.</param>
    public void Watch(AdPlacementType placement, Action<bool> callback, string placementParam = "")
    {
        if (!CanWatch)
        {
            UIService.ShowResult(CheckCanWatch());
            callback(false);
            return;
        }

        Singleton.Of<AdsService>().ShowAd(
            isWatched =>
            {
                if (isWatched)
                {
                    CountWatchedAd();
                }

                callback(isWatched);
            },
            placement,
            placementParam);
    }

    /// <summary>Counts an ad that was watched.</summary>
    public void CountWatchedAd()
    {
        var dailyAds = getDailyAds();
        dailyAds.WatchedCount++;
        dailyAds.NextAdTime = TimeService.CurrentTime + Cooldown;
        save();
    }
}
