using EventFruit;
using Events;
using ServerAdminDatabase;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>
    /// Reads the schedules of all events from their table, as the game only gets them from the cloud.
    /// </summary>
    public Habit StartEvents { get; } = new(FeatureType.events, static () =>
    {
        if (PlayerService.EventService.GetEventTime(EventType.event_login) is null)
        {
            var times = ServerAdminTables.ReadEventTimes(Game.Current.Content);
            foreach (var time in times)
            {
                time.CalculateEventTime();
            }

            PlayerService.EventService.SetEventTimes(times.ToDictionary(static time => time.EventType));
        }
    });

    public Habit ClaimLoginEvent { get; } = new(FeatureType.event_login, static () =>
    {
        if (PlayerService.EventService.EventLoginService.CanCheckInLogin())
        {
            PlayerService.EventService.EventLoginService.OnClaimReward();
        }
    });

    public Habit PickSummonEventFruit { get; } = new(
        FeatureType.event_summon, static () => PickAllFruit(PlayerService.EventService.EventSummonService));

    public Habit PickNewYearFruit { get; } = new(
        FeatureType.event_new_year, static () => PickAllFruit(PlayerService.EventService.EventNewYearService));

    /// <summary>Exchanges whole words for tickets, and all tickets for prizes.</summary>
    public Habit ExchangeLetters { get; } = new(FeatureType.event_letter, static () =>
    {
        var letterEvent = PlayerService.EventService.EventLetterService;
        letterEvent.ExchangeTicket();
        while (letterEvent.GetItemGacha().LogicCode == LogicCode.SUCCESS)
        {
        }
    });

    private static void PickAllFruit(EventFruitService fruitEvent)
    {
        if (!fruitEvent.IsOpen())
        {
            return;
        }

        while (fruitEvent.ExchangeSummonToFruit(fruitEvent.CurrentNumberGetFruit + 1).Count > 0)
        {
        }

        foreach (var gift in fruitEvent.BonusRewards)
        {
            fruitEvent.ClaimBonusReward(gift.RequiredCount);
        }
    }
}
