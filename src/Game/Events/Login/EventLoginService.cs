using System.Globalization;
using Events;
using Tracking;

namespace EventLogin;

/// <summary>
/// The login event: a gift for each day on which the player opens the game. The calendar only counts days with a login,
/// so that a missed day delays all further gifts.
/// </summary>
public sealed class EventLoginService : SeasonServiceBase<PlayerEventLoginCollection>
{
    private const int DaysPerPage = 7;

    private readonly EventLoginConfigData config = Singleton.Of<LoadResourceService>().LoadCsv<EventLoginConfigData>();

    // The last day on which the calendar has opened by itself.
    private DateTime lastShownDay;

    public EventLoginService()
        : base(EventType.event_login) => UpdateDerivedValues();

    /// <summary>On how many days of this season the player has logged in.</summary>
    public int LoggedDayNumber => Collection.LoggedDayNumber;

    /// <summary>Whether the player has logged in on as many days as there are daily gifts.</summary>
    public bool IsCalendarComplete => LoggedDayNumber >= config.LoginDailyData[^1].RequiredCount;

    /// <summary>The further gifts, each for a number of days with a login.</summary>
    public IReadOnlyList<BonusReward> CumulativeRewards => config.LoginCumulativeData;

    /// <summary>How many pages the calendar has.</summary>
    public int PageCount => (config.LoginDailyData.Count + DaysPerPage - 1) / DaysPerPage;

    /// <summary>
    /// Returns whether the event is open now. The first call on a day counts as the login of that day.
    /// </summary>
    public override ResultCode OnCalculateEvent()
    {
        var result = base.OnCalculateEvent();
        if (result.LogicCode == LogicCode.SUCCESS)
        {
            CountLoginDay();
        }

        return result;
    }

    /// <summary>Whether the event is open and has a gift to claim.</summary>
    public bool CanCheckInLogin() => OnCalculateEvent().LogicCode == LogicCode.SUCCESS && IsHaveAnyRewardCanClaim();

    /// <summary>Returns whether the calendar should open by itself now: once a day, unless the game is restarted.</summary>
    public bool TryShowToday()
    {
        if (lastShownDay == TimeService.TodayMidnight || !CanCheckInLogin())
        {
            return false;
        }

        lastShownDay = TimeService.TodayMidnight;
        return true;
    }

    public bool IsHaveAnyRewardCanClaim() =>
        config.LoginDailyData.Any(gift => GetState(gift, Collection.DailyRewardClaimed) == GiftState.Claimable) ||
        config.LoginCumulativeData.Any(gift => GetState(gift, Collection.CumulativeRewardClaimed) == GiftState.Claimable);

    /// <summary>Whether the further gift for a number of days with a login was claimed.</summary>
    public bool IsClaimedCumulative(int days) => Collection.CumulativeRewardClaimed.Contains(days);

    /// <summary>Returns the days of a page, which is counted from 0, with their states.</summary>
    public IReadOnlyList<GiftDay> GetLoginDailyRewardByPage(int pageId) =>
    [
        .. config.LoginDailyData.Skip(pageId * DaysPerPage).Take(DaysPerPage).Select(gift =>
            new GiftDay(gift.RequiredCount, gift.Rewards[0], GetState(gift, Collection.DailyRewardClaimed))),
    ];

    /// <summary>Returns the page with the first gift to claim or, if there is none, with the next day.</summary>
    public int GetCurrentPage()
    {
        var days = config.LoginDailyData;
        var currentDay = days.FirstOrDefault(gift => GetState(gift, Collection.DailyRewardClaimed) == GiftState.Claimable) ??
            days.FirstOrDefault(gift => gift.RequiredCount > LoggedDayNumber);
        return currentDay is null ? 0 : (currentDay.RequiredCount - 1) / DaysPerPage;
    }

    /// <summary>Claims all gifts that are due, and returns their rewards.</summary>
    public IReadOnlyList<ResourceItem> OnClaimReward()
    {
        var rewards = ClaimGifts(config.LoginDailyData, Collection.DailyRewardClaimed)
            .Concat(ClaimGifts(config.LoginCumulativeData, Collection.CumulativeRewardClaimed)).ToArray();
        if (rewards.Length == 0)
        {
            return [];
        }

        var receivedRewards = ResourceService.Give(rewards, EarnSource.event_halloween_login,
            LoggedDayNumber.ToString(CultureInfo.InvariantCulture), ResourceFromType.normal).Rewards;

        // Only saved now, so that no save can have the gifts marked as claimed but lack their rewards.
        SaveAtOnce();
        return receivedRewards;
    }

    private GiftState GetState(BonusReward gift, List<int> claimedDays) =>
        LoggedDayNumber < gift.RequiredCount ? GiftState.Upcoming
        : claimedDays.Contains(gift.RequiredCount) ? GiftState.Claimed
        : GiftState.Claimable;

    /// <summary>Marks the gifts that are due as claimed, and returns their rewards.</summary>
    private List<ResourceItem> ClaimGifts(IEnumerable<BonusReward> gifts, List<int> claimedDays)
    {
        var claimableGifts = gifts.Where(gift => GetState(gift, claimedDays) == GiftState.Claimable).ToList();
        claimedDays.AddRange(claimableGifts.Select(static gift => gift.RequiredCount));
        return [.. claimableGifts.SelectMany(static gift => gift.Rewards)];
    }

    private void CountLoginDay()
    {
        var previousLogin = Collection.LastTimeLogin.Start;
        Collection.LoggedDayNumber += Collection.LastTimeLogin.TryBeginPeriod(1) ? 1 : 0;
        if (Collection.LastTimeLogin.Start != previousLogin)
        {
            SaveAtOnce();
        }
    }

    private void SaveAtOnce()
    {
        SavePlayerCollection();
        Singleton.Of<PlayerEventSaveLoadService>().ForceSave(GetEventType, ignoreIsCheating: true);
    }
}
