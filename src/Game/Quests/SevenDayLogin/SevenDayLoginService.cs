using System.Globalization;
using Quest.Message;
using Tracking;

namespace SevenDayLogin;

/// <summary>Seven gifts, one for each day on which the player opens the game. No gift is lost by missing a day.</summary>
public sealed class SevenDayLoginService : PlayerServiceBase<PlayerSevenDayLoginCollection>
{
    private readonly SevenDayLoginDataConfig config = Singleton.Of<LoadResourceService>().LoadCsv<SevenDayLoginDataConfig>();

    public SevenDayLoginService()
        : base(Saved.SevenDayLoginCollection)
    {
        ResetDaily(static collection => collection.TimeRefresh,
            static collection => collection.IsCheckIn = false);
        UpdateDerivedValues();
        WorldMessenger.Sub<MainQuestNew>(OnMainQuestNew);
    }

    /// <summary>The index of the last day whose gift was claimed; -1 before the first.</summary>
    public int CurrentDayIndexCheckIn => Collection.CurrentDayIndexCheckIn;

    public bool IsUnlock() => Collection.IsUnlock;

    /// <summary>Whether today's gift can be claimed.</summary>
    public bool CanCheckIn() => Collection is
    {
        IsUnlock: true,
        IsCheckIn: false,
        CurrentDayIndexCheckIn: < SevenDayLoginConstant.MAX_DAY_INDEX_CHECK_IN,
    };

    /// <summary>Returns all seven days with their states, each with the first of its gifts.</summary>
    public IReadOnlyList<GiftDay> GetDays() =>
    [
        .. config.Days.Select((rewards, index) => new GiftDay(index + 1, rewards[0],
            index <= CurrentDayIndexCheckIn ? GiftState.Claimed
            : index == CurrentDayIndexCheckIn + 1 && CanCheckIn() ? GiftState.Claimable
            : GiftState.Upcoming)),
    ];

    /// <summary>Claims today's gift, if there is one, and returns its rewards.</summary>
    public IReadOnlyList<ResourceItem> CheckIn()
    {
        if (!CanCheckIn())
        {
            return [];
        }

        Collection.IsCheckIn = true;
        Collection.CurrentDayIndexCheckIn++;
        SavePlayerCollection();
        var sourceId = string.Create(CultureInfo.InvariantCulture, $"day_{CurrentDayIndexCheckIn + 1}");
        return ResourceService.Give(
            config.GetRewards(CurrentDayIndexCheckIn), EarnSource.seven_day_login, sourceId, ResourceFromType.normal).Rewards;
    }

    /// <summary>Starts again with the first day, for developers.</summary>
    public void CheatRestart()
    {
        UnlockEvent();
        StartPopups.Enqueue(StartPopupType.seven_day_login);
    }

    protected override void UpdateDerivedValues()
    {
        if (CanUnlock())
        {
            UnlockEvent();
        }
    }

    private bool CanUnlock() => !IsUnlock() &&
        PlayerService.QuestService.GetCurrentMainQuestId() >= SevenDayLoginConstant.MAIN_QUEST_ID_CONDITION;

    private void OnMainQuestNew()
    {
        if (CanUnlock())
        {
            UnlockEvent();
            StartPopups.Enqueue(StartPopupType.seven_day_login);
        }
    }

    private void UnlockEvent()
    {
        (Collection.IsUnlock, Collection.IsCheckIn) = (true, false);
        (Collection.TimeRefresh.Start, Collection.CurrentDayIndexCheckIn) = (TimeService.TodayMidnight, -1);
        SavePlayerCollection();
    }
}
