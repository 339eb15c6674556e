using EventFruit;
using Events;
using Gacha;
using TimeManager;

namespace Game.Tests.Events;

public sealed class EventFruitTests : IDisposable
{
    private readonly TestHost host = new();

    private static EventService EventService => PlayerService.EventService;

    public void Dispose() => host.Dispose();

    [Fact]
    public void Summons_open_up_to_five_different_fruit_a_day()
    {
        host.StartAsNewPlayer("en");
        EventService.CheatSeasons(7, EventType.event_summon);
        var summonEvent = EventService.EventSummonService;
        summonEvent.FirstShowEvent();
        Summon(9);
        Assert.Equal((PickFruitStage.NotEnoughSummon, false), (summonEvent.CanGetFruit(), summonEvent.CanShowNotification()));
        Assert.Empty(summonEvent.ExchangeSummonToFruit(1));
        Summon(26);
        Assert.True(summonEvent.CanShowNotification());
        Assert.NotEmpty(summonEvent.ExchangeSummonToFruit(1));
        Assert.Empty(summonEvent.ExchangeSummonToFruit(1));
        Assert.NotEmpty(summonEvent.ExchangeSummonToFruit(2));
        Assert.Equal((PickFruitStage.NotEnoughSummon, 60), (summonEvent.CanGetFruit(), summonEvent.NumberSummonRequired));

        Summon(115);
        Assert.All(Enumerable.Range(3, 3), slot => Assert.NotEmpty(summonEvent.ExchangeSummonToFruit(slot)));
        Assert.Equal(PickFruitStage.PickAll, summonEvent.CanGetFruit());
        var openedFruitIds = Singleton.Of<PlayerEventSaveLoadService>()
            .GetSnapshot<PlayerEventFruitCollection>(EventType.event_summon)!.Today.FruitClaimIds;
        Assert.Equal(5, openedFruitIds.Distinct().Count());

        SkipToMidnight(1);
        Assert.Equal((0, 150, false), (summonEvent.NumberSummonInDay, summonEvent.TotalSummon, summonEvent.IsClaimedSlotFruit(1)));
        Assert.NotEmpty(summonEvent.ClaimBonusReward(150));
        Assert.Empty(summonEvent.ClaimBonusReward(150));
        Assert.Empty(summonEvent.ClaimBonusReward(350));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_first_summons_in_a_season_count_for_it_even_offline(bool isOffline)
    {
        host.StartAsNewPlayer("en");
        var summonEvent = EventService.EventSummonService;
        var newYearEvent = EventService.EventNewYearService;
        Summon(40);
        EventService.CheatSeasons(7, EventType.event_summon, EventType.event_new_year);

        // The schedule arrived after the summons, but on the same day, so they count.
        Assert.Equal((40, 40), (summonEvent.TotalSummon, newYearEvent.TotalSummon));

        Summon(35);
        host.Platform.Faults.Offline = isOffline;
        SkipToMidnight(7);
        Summon(35);
        Assert.Equal(isOffline ? LogicCode.NEED_CONNECT_INTERNET : LogicCode.SUCCESS, summonEvent.OnCalculateEvent().LogicCode);
        host.Platform.Faults.Offline = false;
        summonEvent.OnCalculateEvent();
        Assert.Equal((35, 35), (summonEvent.TotalSummon, newYearEvent.TotalSummon));
    }

    [Theory]
    [InlineData(EventType.event_summon, ModalType.modal_event_summon)]
    [InlineData(EventType.event_new_year, ModalType.modal_event_new_year)]
    public void After_a_fruit_has_opened_the_next_one_can_be_picked(EventType type, ModalType view)
    {
        host.StartAsNewPlayer("en");
        EventService.CheatSeasons(7, type);
        EventFruitService service = type == EventType.event_summon ? EventService.EventSummonService : EventService.EventNewYearService;
        Summon(30);
        host.RunUntilEnded(UIService.OpenModalAsync(view));
        for (var pickCount = 1; pickCount <= 2; pickCount++)
        {
            host.Click("Pick one");
            host.RunSeconds(2);
            Assert.Equal(pickCount, service.CurrentNumberGetFruit);
            Assert.Equal(pickCount, host.Nodes().OfType<EventFruitUI>().Count(static fruit => !fruit.Interactable));
            if (UIController.Modals.Count > 1)
            {
                host.RunUntilEnded(UIService.CloseModalAsync());
            }
        }

        Assert.DoesNotContain(host.Labels(), static label => label.Text == "Pick one");
    }

    [Fact]
    public void At_midnight_the_modal_shows_the_new_season_or_closes_if_none_runs()
    {
        host.StartAsNewPlayer("en");
        EventService.CheatSeasons(1, EventType.event_summon);
        _ = EventService.EventSummonService;
        Summon(35);
        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_event_summon));
        host.Click("Pick one");
        host.RunUntil(() => host.Nodes().OfType<EventSummonFruit>().Count(fruit => !fruit.Interactable) == 1, 3);
        Assert.Equal(1, EventService.EventSummonService.CurrentNumberGetFruit);

        host.Sleep(TimeService.GetTimeRemainEndOfDay);
        host.RunSeconds(3);
        Assert.Equal(9, host.Nodes().OfType<EventSummonFruit>().Count(static fruit => fruit.Interactable));
        Assert.Equal(0, EventService.EventSummonService.TotalSummon);

        EventService.GetEventTime(EventType.event_summon)!.Interval = 3 * TimeConstant.SECONDS_OF_ONE_DAY;
        host.Sleep(TimeService.GetTimeRemainEndOfDay);
        host.RunSeconds(3);
        Assert.Equal(0, UIController.Modals.Count);
    }

    private static void Summon(int number) => WorldMessenger.Pub(new GachaMessage(GachaType.pet, number));

    private void SkipToMidnight(int days)
    {
        host.Now = host.Now.Date.AddDays(days);
        WorldMessenger.Pub(default(NewDayMessage));
    }
}
