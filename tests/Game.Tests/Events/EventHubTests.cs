using EventLogin;
using Events;
using FirebaseBackend;
using PlayerData.Message;
using ServerAdminDatabase;
using TimeManager;

namespace Game.Tests.Events;

public sealed class EventHubTests : IDisposable
{
    private readonly Stage stage = new();

    private static EventService Hub => PlayerService.EventService;

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(0, LogicCode.SUCCESS)]
    [InlineData(-1, LogicCode.EVENT_NOT_OPENED_YET)]
    [InlineData(7 * TimeConstant.SECONDS_OF_ONE_DAY, LogicCode.SUCCESS)]
    [InlineData((7 * TimeConstant.SECONDS_OF_ONE_DAY) + 1, LogicCode.EVENT_NOT_ACTIVE)]
    public void The_gate_is_open_from_the_first_moment_to_the_last(int seconds, int code)
    {
        Hub.CheatSeasons(7, EventType.event_summon);
        var time = Hub.GetEventTime(EventType.event_summon)!;
        stage.Now = time.StartTime.AddSeconds(seconds);
        var begun = new List<DateTime>();
        var last = time.StartTime.AddDays(-14);
        for (var i = 0; i < 2; i++)
        {
            Assert.Equal(code, Ask(time));
        }

        Assert.Equal(code == LogicCode.SUCCESS ? [time.StartTime] : [], begun);
        time.IsActive = false;
        Assert.Equal(LogicCode.EVENT_NOT_ACTIVE, Ask(time));
        Assert.Equal(LogicCode.EVENT_TIMES_NOT_HAVE_DATA, Ask(null));
        stage.Platform.Faults.Offline = true;
        Assert.Equal(LogicCode.NEED_CONNECT_INTERNET, Ask(null));

        int Ask(EventTime? schedule) => EventServiceHelper.OnCalculateEvent(schedule, last, start => begun.Add(last = start)).LogicCode;
    }

    [Fact]
    public void A_schedule_that_is_late_is_asked_for_again()
    {
        stage.Begin("en");
        stage.Finish(UIService.OpenModalAsync(ModalType.modal_events));
        stage.Until(() => Reads("No event is on now. The hall is being swept."), 15);
        stage.Finish(UIService.CloseModalAsync());

        stage.Wait(Singleton.Of<FirebaseService>().Initialize(true));
        stage.Finish(UIService.OpenModalAsync(ModalType.modal_events));
        stage.Wait(() => Reads("Calendar Gifts"));
    }

    [Fact]
    public void Without_the_internet_the_list_closes_and_says_so()
    {
        stage.Begin("en");
        stage.Platform.Faults.Offline = true;
        stage.Finish(UIService.OpenModalAsync(ModalType.modal_events));
        stage.Until(() => Reads("This needs the internet."), 2);
        Assert.Equal(0, UIController.Modals.Count);
    }

    [Fact]
    public void Every_event_can_be_entered_from_its_row()
    {
        stage.Begin("en");
        PlayerService.QuestService.CheatMainQuest(120);
        Hub.CheatSeasons(7, Enum.GetValues<EventType>());
        foreach (var entrance in EventEntrances.All)
        {
            var before = Open();
            entrance.Enter();
            stage.Seconds(1);
            Assert.True(Open() > before, $"{entrance.EventType} opens nothing.");
        }

        static int Open() => UIController.Modals.Count + UIController.Activities.Count;
    }

    [Fact]
    public void Each_day_with_a_visit_opens_a_door_and_nothing_is_lost_before_the_next_season()
    {
        stage.Begin("en");
        Hub.CheatSeasons(14, EventType.event_login);
        var calendar = Hub.EventLoginService;
        Assert.True(calendar.CanCheckInLogin());
        Assert.True(calendar.CanCheckInLogin());
        Assert.Equal(1, calendar.LoggedDayNumber);

        // The game was closed for two days, ran on the third, and its calendar is opened on the fourth.
        stage.Now = stage.Now.AddDays(3);
        WorldMessenger.Pub(default(NewDayMessage));
        stage.Now = stage.Now.AddDays(1);
        Assert.True(calendar.CanCheckInLogin());
        Assert.Equal(3, calendar.LoggedDayNumber);
        calendar.OnClaimReward();
        Assert.Equal((20 + 20 + 30, 5), (Money(MoneyType.gem), Money(MoneyType.exp_shard)));
        Assert.Empty(calendar.OnClaimReward());
        Assert.False(calendar.CanCheckInLogin());

        stage.Now = stage.Now.Date.AddDays(10);
        WorldMessenger.Pub(default(NewDayMessage));
        Assert.Equal(1, calendar.LoggedDayNumber);
        Assert.Equal(GiftState.Claimable, calendar.GetLoginDailyRewardByPage(0)[0].State);

        // Setting the clock back does not bring a gift again.
        calendar.OnClaimReward();
        stage.Now = stage.Now.AddDays(-12);
        WorldMessenger.Pub(default(ClockSetBackMessage));
        Assert.False(calendar.CanCheckInLogin());
    }

    [Fact]
    public void The_calendar_greets_when_it_opens_and_at_midnight()
    {
        stage.Begin("en");
        PlayerService.QuestService.CheatMainQuest(57);
        stage.Wait(PlayerService.InitializeServices());
        stage.Finish(UIService.OpenScreenMainMenuAsync());
        Hub.CheatSeasons(14, EventType.event_login);
        stage.Seconds(2);
        Assert.Equal(0, UIController.Activities.Count);

        PlayerService.QuestService.CheatMainQuest(58);

        // The window about the new feature opens first.
        stage.Until(static () => UIController.Modals.Count > 0, 5);
        stage.Seconds(1);
        stage.Finish(UIService.CloseModalAsync());
        for (var day = 1; day <= 2; day++)
        {
            stage.Seconds(3);
            Assert.True(IsGreeting());
            Assert.Equal(day, Hub.EventLoginService.LoggedDayNumber);
            Close();
            Assert.False(IsGreeting());
            stage.Sleep(TimeService.GetTimeRemainEndOfDay);
        }

        void Close()
        {
            stage.Nodes().OfType<CloseActionButtonUI>().Single().Click();
            stage.Seconds(2);
        }

        bool IsGreeting() => stage.Nodes().OfType<ActivityEventLogin>().Any();
    }

    [Fact]
    public void The_collections_of_events_are_found_by_their_type()
    {
        var saves = Singleton.Of<PlayerEventSaveLoadService>();
        saves.SaveData(EventType.event_login, new PlayerEventLoginCollection { LoggedDayNumber = 5 });
        WorldMessenger.Pub(default(SelectSnapshotFinish));
        Assert.Equal(5, Hub.EventLoginService.LoggedDayNumber);
        saves.SaveData(EventType.event_thanksgiving, new PlayerEventLoginCollection());
        Assert.Null(saves.GetSnapshot<PlayerEventLoginCollection>(EventType.event_thanksgiving));
    }

    private static int Money(MoneyType type) => PlayerService.MoneyService.GetMoney(type).GetValueInInteger();

    private bool Reads(string text) => stage.Texts().Any(label => label.Text == text);
}
