namespace Ads;

/// <summary>The rules for an offer of ads: so many a day, with a pause after each.</summary>
/// <remarks>
/// The collection has a <see cref="DailyAds"/>, which its service resets each day, and the service has an offer:
/// <code>
/// Ads = new AdOffer(() => Collection.Ads, () => config.AdsADay, SavePlayerCollection)
/// {
///     Cooldown = TimeSpan.FromMinutes(10),
/// };
/// </code>
/// </remarks>
public sealed class AdOffer
{
    private readonly Func<DailyAds> ads;
    private readonly Func<int> limit;
    private readonly Action save;

    /// <param name="ads">Returns where they are counted. Called each time, as the player may choose another
    /// save.</param>
    /// <param name="limit">Returns how many there are a day.</param>
    /// <param name="save">Saves the collection.</param>
    public AdOffer(Func<DailyAds> ads, Func<int> limit, Action save) => (this.ads, this.limit, this.save) = (ads, limit, save);

    /// <summary>How long it takes from one ad to the next.</summary>
    public TimeSpan Cooldown { get; init; }

    /// <summary>The refusal after all ads of today were watched.</summary>
    public int NoneLeftCode { get; init; } = LogicCode.REACH_MAX_NUMBER_WATCH_AD;

    /// <summary>The refusal during the pause.</summary>
    public int TooSoonCode { get; init; } = LogicCode.AD_IN_COUNT_DOWN;

    /// <summary>How many ads there are a day.</summary>
    public int Limit => limit();

    /// <summary>How many are left today.</summary>
    public int Left => Math.Max(Limit - ads().Watched, 0);

    /// <summary>How long it takes until the next one; never longer than the pause, whatever the clock did.</summary>
    public TimeSpan RemainingCooldown
    {
        get
        {
            var today = ads();
            today.Next = TimeService.CorrectSavedTime(today.Next, Cooldown);
            var left = TimeService.ClampEnd(today.Next, Cooldown) - TimeService.CurrentTime;
            return left > TimeSpan.Zero ? left : TimeSpan.Zero;
        }
    }

    public bool CanWatch => Left > 0 && RemainingCooldown == TimeSpan.Zero;

    /// <summary>Whether an ad can be watched now, and why not.</summary>
    public ResultCode Check() => new ResultCode().WithLogicCode(
        Left == 0 ? NoneLeftCode : RemainingCooldown > TimeSpan.Zero ? TooSoonCode : LogicCode.SUCCESS);

    /// <summary>
    /// Shows an ad, and counts it once it was watched. If there is none now, a note tells the player why.
    /// </summary>
    /// <param name="placement">Where the player watches.</param>
    /// <param name="callback">Called with whether the reward is earned; gives it.</param>
    /// <param name="placementParam">Tells offers of the same placement apart.</param>
    public void Watch(AdPlacementType placement, Action<bool> callback, string placementParam = "")
    {
        if (!CanWatch)
        {
            UIService.ShowResult(Check());
            callback(false);
            return;
        }

        Singleton.Of<AdsService>().ShowAd(
            isWatched =>
            {
                if (isWatched)
                {
                    Count();
                }

                callback(isWatched);
            },
            placement,
            placementParam);
    }

    /// <summary>Counts an ad that was watched.</summary>
    public void Count()
    {
        var today = ads();
        today.Watched++;
        today.Next = TimeService.CurrentTime + Cooldown;
        save();
    }
}
