using System.Globalization;
using Events;
using Tracking;

namespace EventLogin;

/// <summary>A calendar that opens a door for each day on which the player comes. Days without a visit cost nothing.</summary>
public sealed class EventLoginService : SeasonServiceBase<PlayerEventLoginCollection>
{
    private const int DaysOfPage = 7;

    private readonly EventLoginConfigData config = Singleton.Of<LoadResourceService>().LoadCsv<EventLoginConfigData>();

    private DateTime greeted;

    public EventLoginService()
        : base(EventType.event_login) => Derive();

    /// <summary>On how many days of this season the player came.</summary>
    public int LoggedDayNumber => Collection.LoggedDayNumber;

    /// <summary>Whether all doors are open.</summary>
    public bool IsFull => LoggedDayNumber >= config.LoginDailyData[^1].Require;

    /// <summary>The gifts for many days.</summary>
    public IReadOnlyList<BonusReward> CumulativeRewards => config.LoginCumulativeData;

    /// <summary>How many pages the calendar has.</summary>
    public int Pages => (config.LoginDailyData.Count + DaysOfPage - 1) / DaysOfPage;

    /// <summary>Tells whether the calendar is there now. The first time each day counts as a visit.</summary>
    public override ResultCode OnCalculateEvent()
    {
        var result = base.OnCalculateEvent();
        if (result.LogicCode == LogicCode.SUCCESS)
        {
            CountDay();
        }

        return result;
    }

    /// <summary>Whether there is something to take now.</summary>
    public bool CanCheckInLogin() => OnCalculateEvent().LogicCode == LogicCode.SUCCESS && IsHaveAnyRewardCanClaim();

    /// <summary>Whether the calendar is to open by itself: once a day at the most, however it was closed.</summary>
    public bool TryGreet()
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

    /// <summary>Whether the gift for so many days was taken.</summary>
    public bool IsClaimedCumulative(int days) => Collection.CumulativeRewardClaimed.Contains(days);

    /// <summary>The days of a page, from 0, as they stand now.</summary>
    public IReadOnlyList<GiftDay> GetLoginDailyRewardByPage(int pageId) =>
    [
        .. config.LoginDailyData.Skip(pageId * DaysOfPage).Take(DaysOfPage).Select(gift =>
            new GiftDay(gift.Require, gift.Rewards[0], GetState(gift, Collection.DailyRewardClaimed))),
    ];

    /// <summary>The page with the first gift that waits, or else with the next day.</summary>
    public int GetCurrentPage()
    {
        var days = config.LoginDailyData;
        var shown = days.FirstOrDefault(gift => GetState(gift, Collection.DailyRewardClaimed) == GiftState.Claimable) ??
            days.FirstOrDefault(gift => gift.Require > LoggedDayNumber);
        return shown is null ? 0 : (shown.Require - 1) / DaysOfPage;
    }

    /// <summary>Takes all that waits, and tells what that was.</summary>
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
