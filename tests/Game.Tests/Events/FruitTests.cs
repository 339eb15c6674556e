using EventFruit;
using Events;
using Gacha;
using TimeManager;

namespace Game.Tests.Events;

public sealed class FruitTests : IDisposable
{
    private readonly Stage stage = new();

    private static EventService Hub => PlayerService.EventService;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Summons_ripen_five_fruit_a_day_and_none_is_found_twice()
    {
        stage.Begin("en");
        Hub.CheatSeasons(7, EventType.event_summon);
        var garden = Hub.EventSummonService;
        Summon(9);
        Assert.Equal(PickFruitStage.NotEnoughSummon, garden.CanGetFruit());
        Assert.Empty(garden.ExchangeSummonToFruit(1));
        Summon(26);
        Assert.NotEmpty(garden.ExchangeSummonToFruit(1));
        Assert.Empty(garden.ExchangeSummonToFruit(1));
        Assert.NotEmpty(garden.ExchangeSummonToFruit(2));
        Assert.Equal((PickFruitStage.NotEnoughSummon, 60), (garden.CanGetFruit(), garden.NumberSummonRequired));

        Summon(115);
        Assert.All(Enumerable.Range(3, 3), slot => Assert.NotEmpty(garden.ExchangeSummonToFruit(slot)));
        Assert.Equal(PickFruitStage.PickAll, garden.CanGetFruit());
        var found = Singleton.Of<PlayerEventSaveLoadService>()
            .GetSnapshot<PlayerEventFruitCollection>(EventType.event_summon)!.Today.FruitClaimIds;
        Assert.Equal(5, found.Distinct().Count());

        Midnight(1);
        Assert.Equal((0, 150, false), (garden.NumberSummonInDay, garden.TotalSummon, garden.IsClaimedSlotFruit(1)));
        Assert.NotEmpty(garden.ClaimBonusReward(150));
        Assert.Empty(garden.ClaimBonusReward(150));
        Assert.Empty(garden.ClaimBonusReward(350));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_is_summoned_first_in_a_season_counts_for_it(bool isOffline)
    {
        stage.Begin("en");
        var garden = Hub.EventSummonService;
        var lanterns = Hub.EventNewYearService;
        Summon(40);
        Hub.CheatSeasons(7, EventType.event_summon, EventType.event_new_year);

        // The schedule arrived after the summons, but on the same day, so they count.
        Assert.Equal((40, 40), (garden.TotalSummon, lanterns.TotalSummon));

        Summon(35);
        stage.Platform.Faults.Offline = isOffline;
        Midnight(7);
        Summon(35);
        Assert.Equal(isOffline ? LogicCode.NEED_CONNECT_INTERNET : LogicCode.SUCCESS, garden.OnCalculateEvent().LogicCode);
        stage.Platform.Faults.Offline = false;
        garden.OnCalculateEvent();
        Assert.Equal((35, 35), (garden.TotalSummon, lanterns.TotalSummon));
    }

    [Theory]
    [InlineData(EventType.event_summon, ModalType.modal_event_summon)]
    [InlineData(EventType.event_new_year, ModalType.modal_event_new_year)]
    public void A_picked_fruit_opens_and_the_next_can_be_picked(EventType type, ModalType view)
    {
        stage.Begin("en");
        Hub.CheatSeasons(7, type);
        EventFruitService service = type == EventType.event_summon ? Hub.EventSummonService : Hub.EventNewYearService;
        Summon(30);
        stage.Finish(UIService.OpenModalAsync(view));
        for (var picks = 1; picks <= 2; picks++)
        {
            stage.Tap("Pick one");
            stage.Seconds(2);
            Assert.Equal(picks, service.CurrentNumberGetFruit);
            Assert.Equal(picks, stage.Nodes().OfType<EventFruitUI>().Count(static fruit => !fruit.Interactable));
            if (UIController.Modals.Count > 1)
            {
                stage.Finish(UIService.CloseModalAsync());
            }
        }

        Assert.DoesNotContain(stage.Texts(), static label => label.Text == "Pick one");
    }

    [Fact]
    public void Midnight_closes_a_season_that_is_over_and_empties_one_that_begins()
    {
        stage.Begin("en");
        Hub.CheatSeasons(1, EventType.event_summon);
        _ = Hub.EventSummonService;
        Summon(35);
        stage.Finish(UIService.OpenModalAsync(ModalType.modal_event_summon));
        stage.Tap("Pick one");
        stage.Until(() => stage.Nodes().OfType<EventSummonFruit>().Count(fruit => !fruit.Interactable) == 1, 3);
        Assert.Equal(1, Hub.EventSummonService.CurrentNumberGetFruit);

        stage.Sleep(TimeService.GetTimeRemainEndOfDay);
        stage.Seconds(3);
        Assert.Equal(9, stage.Nodes().OfType<EventSummonFruit>().Count(static fruit => fruit.Interactable));
        Assert.Equal(0, Hub.EventSummonService.TotalSummon);

        Hub.GetEventTime(EventType.event_summon)!.Interval = 3 * TimeConstant.SECONDS_OF_ONE_DAY;
        stage.Sleep(TimeService.GetTimeRemainEndOfDay);
        stage.Seconds(3);
        Assert.Equal(0, UIController.Modals.Count);
    }

    private static void Summon(int number) => WorldMessenger.Pub(new GachaMessage(GachaType.pet, number));

    private void Midnight(int days)
    {
        stage.Now = stage.Now.Date.AddDays(days);
        WorldMessenger.Pub(default(NewDayMessage));
    }
}
