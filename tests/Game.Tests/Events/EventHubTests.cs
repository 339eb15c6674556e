using EventLogin;
using Events;
using FirebaseBackend;
using PlayerData.Message;
using ServerAdminDatabase;
using TimeManager;

namespace Game.Tests.Events;

public sealed class EventHubTests : IDisposable
{
    private readonly TestHost host = new();

    private static EventService EventService => PlayerService.EventService;

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(0, LogicCode.SUCCESS)]
    [InlineData(-1, LogicCode.EVENT_NOT_OPENED_YET)]
    [InlineData(7 * TimeConstant.SECONDS_OF_ONE_DAY, LogicCode.SUCCESS)]
    [InlineData((7 * TimeConstant.SECONDS_OF_ONE_DAY) + 1, LogicCode.EVENT_NOT_ACTIVE)]
    public void An_event_can_be_entered_only_during_its_season(int seconds, int code)
    {
        EventService.CheatSeasons(7, EventType.event_summon);
        var time = EventService.GetEventTime(EventType.event_summon)!;
        host.Now = time.StartTime.AddSeconds(seconds);
        var startedSeasons = new List<DateTime>();
        var currentSeason = time.StartTime.AddDays(-14);
        for (var i = 0; i < 2; i++)
        {
            Assert.Equal(code, CheckCanEnter(time));
        }

        Assert.Equal(code == LogicCode.SUCCESS ? [time.StartTime] : [], startedSeasons);
        time.IsActive = false;
        Assert.Equal(LogicCode.EVENT_NOT_ACTIVE, CheckCanEnter(time));
        Assert.Equal(LogicCode.EVENT_TIMES_NOT_HAVE_DATA, CheckCanEnter(null));
        host.Platform.Faults.Offline = true;
        Assert.Equal(LogicCode.NEED_CONNECT_INTERNET, CheckCanEnter(null));

        int CheckCanEnter(EventTime? schedule) => EventServiceHelper.OnCalculateEvent(
            schedule, currentSeason, start => startedSeasons.Add(currentSeason = start)).LogicCode;
    }

    [Fact]
    public void Opening_the_event_list_requests_missing_schedules_again()
    {
        host.StartAsNewPlayer("en");
        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_events));
        host.RunUntil(() => IsShown("No event is on now. The hall is being swept."), 15);
        host.RunUntilEnded(UIService.CloseModalAsync());

        host.Wait(Singleton.Of<FirebaseService>().Initialize(true));
        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_events));
        host.Wait(() => IsShown("Calendar Gifts"));
    }

    [Fact]
    public void Without_internet_the_event_list_closes_with_a_message()
    {
        host.StartAsNewPlayer("en");
        host.Platform.Faults.Offline = true;
        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_events));
        host.RunUntil(() => IsShown("This needs the internet."), 2);
        Assert.Equal(0, UIController.Modals.Count);
    }

    [Fact]
    public void A_locked_event_says_what_unlocks_it_even_between_two_seasons()
    {
        host.StartAsNewPlayer("en");
        PlayerService.QuestService.CheatMainQuest(130);
        EventService.CheatSeasons(7, EventType.event_login, EventType.event_letter);
        var letterTime = EventService.GetEventTime(EventType.event_letter)!;
        letterTime.FirstSeason = letterTime.FirstSeason.AddDays(1);
        letterTime.CalculateEventTime();
        Assert.False(EventService.IsEventOpen(EventType.event_letter));
        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_events));
        host.RunSeconds(1);
        Assert.True(IsShown("Opens at quest 131."));
        Assert.False(IsShown("Back in"));

        PlayerService.QuestService.CheatMainQuest(131);
        host.RunSeconds(1);
        Assert.True(IsShown("Back in"));
    }

    [Fact]
    public void Every_event_can_be_entered_from_its_row()
    {
        host.StartAsNewPlayer("en");
        PlayerService.QuestService.CheatMainQuest(120);
        EventService.CheatSeasons(7, Enum.GetValues<EventType>());
        foreach (var entrance in EventEntrances.All)
        {
            var viewsBefore = CountOpenViews();
            entrance.Enter();
            host.RunSeconds(1);
            Assert.True(CountOpenViews() > viewsBefore, $"{entrance.EventType} opens nothing.");
        }

        static int CountOpenViews() => UIController.Modals.Count + UIController.Activities.Count;
    }

    [Fact]
    public void Each_day_with_a_login_gives_one_gift_until_the_season_ends()
    {
        host.StartAsNewPlayer("en");
        EventService.CheatSeasons(14, EventType.event_login);
        var loginEvent = EventService.EventLoginService;
        Assert.True(loginEvent.CanCheckInLogin());
        Assert.True(loginEvent.CanCheckInLogin());
        Assert.Equal(1, loginEvent.LoggedDayNumber);

        // The game was closed for two days, ran on the third, and the calendar of the login event is opened on the
        // fourth.
        host.Now = host.Now.AddDays(3);
        WorldMessenger.Pub(default(NewDayMessage));
        host.Now = host.Now.AddDays(1);
        Assert.True(loginEvent.CanCheckInLogin());
        Assert.Equal(3, loginEvent.LoggedDayNumber);
        loginEvent.OnClaimReward();
        Assert.Equal((20 + 20 + 30, 5), (GetMoney(MoneyType.gem), GetMoney(MoneyType.exp_shard)));
        Assert.Empty(loginEvent.OnClaimReward());
        Assert.False(loginEvent.CanCheckInLogin());

        host.Now = host.Now.Date.AddDays(10);
        WorldMessenger.Pub(default(NewDayMessage));
        Assert.Equal(1, loginEvent.LoggedDayNumber);
        Assert.Equal(GiftState.Claimable, loginEvent.GetLoginDailyRewardByPage(0)[0].State);

        // Setting the clock back does not give a gift again.
        loginEvent.OnClaimReward();
        host.Now = host.Now.AddDays(-12);
        WorldMessenger.Pub(default(ClockSetBackMessage));
        Assert.False(loginEvent.CanCheckInLogin());
    }

    [Fact]
    public void The_login_event_opens_by_itself_once_it_is_unlocked_and_on_each_new_day()
    {
        host.StartAsNewPlayer("en");
        PlayerService.QuestService.CheatMainQuest(89);
        host.Wait(PlayerService.InitializeServices());
        host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
        EventService.CheatSeasons(14, EventType.event_login);
        host.RunSeconds(2);
        Assert.Equal(0, UIController.Activities.Count);

        PlayerService.QuestService.CheatMainQuest(90);

        // The modal that announces the new feature opens first.
        host.RunUntil(static () => UIController.Modals.Count > 0, 5);
        host.RunSeconds(1);
        host.RunUntilEnded(UIService.CloseModalAsync());
        for (var day = 1; day <= 2; day++)
        {
            host.RunSeconds(3);
            Assert.True(IsCalendarOpen());
            Assert.Equal(day, EventService.EventLoginService.LoggedDayNumber);
            Close();
            Assert.False(IsCalendarOpen());
            host.Sleep(TimeService.GetTimeRemainEndOfDay);
        }

        void Close()
        {
            host.Nodes().OfType<CloseActionButtonUI>().Single().Click();
            host.RunSeconds(2);
        }

        bool IsCalendarOpen() => host.Nodes().OfType<ActivityEventLogin>().Any();
    }

    [Fact]
    public void The_saved_data_of_an_event_is_found_by_its_type()
    {
        var saves = Singleton.Of<PlayerEventSaveLoadService>();
        saves.SaveData(EventType.event_login, new PlayerEventLoginCollection { LoggedDayNumber = 5 });
        WorldMessenger.Pub(default(SelectSnapshotFinish));
        Assert.Equal(5, EventService.EventLoginService.LoggedDayNumber);
        saves.SaveData(EventType.event_thanksgiving, new PlayerEventLoginCollection());
        Assert.Null(saves.GetSnapshot<PlayerEventLoginCollection>(EventType.event_thanksgiving));
    }

    private static int GetMoney(MoneyType type) => PlayerService.MoneyService.GetMoney(type).GetValueInInteger();

    private bool IsShown(string text) => host.Labels().Any(label => label.Text == text);
}
