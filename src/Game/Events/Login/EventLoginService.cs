using System.Globalization;
using Events;
using Tracking;

namespace EventLogin;

/// <summary>
/// The event calendar: a gift for each day on which the player comes. A day without a visit costs none of them.
/// </summary>
public sealed class EventLoginService : SeasonServiceBase<PlayerEventLoginCollection>
{
    private const int DaysOfPage = 7;

    private readonly EventLoginConfigData config = Singleton.Of<LoadResourceService>().LoadCsv<EventLoginConfigData>();

    private DateTime greeted;

    public EventLoginService()
        : base(EventType.event_login) => UpdateDerivedValues();

    /// <summary>On how many days of this season the player came.</summary>
    public int LoggedDayNumber => Collection.LoggedDayNumber;

    /// <summary>Whether the player has come on as many days as there are gifts.</summary>
    public bool IsFull => LoggedDayNumber >= config.LoginDailyData[^1].Require;

    /// <summary>The gifts for coming on a number of days.</summary>
    public IReadOnlyList<BonusReward> CumulativeRewards => config.LoginCumulativeData;

    /// <summary>How many pages the calendar has.</summary>
    public int Pages => (config.LoginDailyData.Count + DaysOfPage - 1) / DaysOfPage;

    /// <summary>Returns whether the calendar is open now. The first call on a day counts that day as a visit.</summary>
    public override ResultCode OnCalculateEvent()
    {
        var result = base.OnCalculateEvent();
        if (result.LogicCode == LogicCode.SUCCESS)
        {
            CountDay();
        }

        return result;
    }

    /// <summary>Whether the calendar is open and has something to claim.</summary>
    public bool CanCheckInLogin() => OnCalculateEvent().LogicCode == LogicCode.SUCCESS && IsHaveAnyRewardCanClaim();

    /// <summary>Returns whether the calendar should open by itself now, which is once a day at the most.</summary>
    public bool TryShowToday()
    {
        if (greeted == TimeService.TodayMidnight || !CanCheckInLogin())
        {
            return false;
        }

        greeted = TimeService.TodayMidnight;
        return true;
    }

    public bool IsHaveAnyRewardCanClaim() =>
        config.LoginDailyData.Any(gift => GetState(gift, Collection.DailyRewardClaimed) == GiftState.Claimable) ||
        config.LoginCumulativeData.Any(gift => GetState(gift, Collection.CumulativeRewardClaimed) == GiftState.Claimable);

    /// <summary>Whether the gift for a number of days was claimed.</summary>
    public bool IsClaimedCumulative(int days) => Collection.CumulativeRewardClaimed.Contains(days);

    /// <summary>Returns the days of a page, which is counted from 0, with their states.</summary>
    public IReadOnlyList<GiftDay> GetLoginDailyRewardByPage(int pageId) =>
    [
        .. config.LoginDailyData.Skip(pageId * DaysOfPage).Take(DaysOfPage).Select(gift =>
            new GiftDay(gift.Require, gift.Rewards[0], GetState(gift, Collection.DailyRewardClaimed))),
    ];

    /// <summary>Returns the page with the first gift to claim or, if there is none, with the next day.</summary>
    public int GetCurrentPage()
    {
        var days = config.LoginDailyData;
        var shown = days.FirstOrDefault(gift => GetState(gift, Collection.DailyRewardClaimed) == GiftState.Claimable) ??
            days.FirstOrDefault(gift => gift.Require > LoggedDayNumber);
        return shown is null ? 0 : (shown.Require - 1) / DaysOfPage;
    }

    /// <summary>Claims all gifts that are due, and returns what was in them.</summary>
    public IReadOnlyList<ResourceItem> OnClaimReward()
    {
        var gifts = Take(config.LoginDailyData, Collection.DailyRewardClaimed)
            .Concat(Take(config.LoginCumulativeData, Collection.CumulativeRewardClaimed)).ToArray();
        if (gifts.Length == 0)
        {
            return [];
        }

        Save();
        return ResourceService.Give(gifts, EarnSource.event_halloween_login,
            LoggedDayNumber.ToString(CultureInfo.InvariantCulture), ResourceFromType.normal).Rewards;
    }

    private GiftState GetState(BonusReward gift, List<int> claimed) =>
        LoggedDayNumber < gift.Require ? GiftState.Normal
        : claimed.Contains(gift.Require) ? GiftState.Claimed
        : GiftState.Claimable;

    private List<ResourceItem> Take(IEnumerable<BonusReward> gifts, List<int> claimed)
    {
        var waiting = gifts.Where(gift => GetState(gift, claimed) == GiftState.Claimable).ToList();
        claimed.AddRange(waiting.Select(static gift => gift.Require));
        return [.. waiting.SelectMany(static gift => gift.Rewards)];
    }

    private void CountDay()
    {
        var last = Collection.LastTimeLogin.Since;
        Collection.LoggedDayNumber += Collection.LastTimeLogin.TryBegin(1) ? 1 : 0;
        if (Collection.LastTimeLogin.Since != last)
        {
            Save();
        }
    }

    private void Save()
    {
        SavePlayerCollection();
        Singleton.Of<PlayerEventSaveLoadService>().ForceSave(GetEventType, ignoreIsCheating: true);
    }
}
