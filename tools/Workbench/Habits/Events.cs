using EventFruit;
using Events;
using ServerAdminDatabase;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Sets the dates of all events from the table, as the game only gets them from the cloud.</summary>
    public Habit BeginSeasons { get; } = new(FeatureType.events, static () =>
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

    public Habit OpenCalendar { get; } = new(FeatureType.event_login, static () =>
    {
        if (PlayerService.EventService.EventLoginService.CanCheckInLogin())
        {
            PlayerService.EventService.EventLoginService.OnClaimReward();
        }
    });

    public Habit PickFruit { get; } = new(FeatureType.event_summon, static () => Pick(PlayerService.EventService.EventSummonService));

    public Habit PickNewYearFruit { get; } = new(
        FeatureType.event_new_year, static () => Pick(PlayerService.EventService.EventNewYearService));

    /// <summary>Exchanges complete words for tickets, and all tickets for prizes.</summary>
    public Habit ReadWords { get; } = new(FeatureType.event_letter, static () =>
    {
        var letters = PlayerService.EventService.EventLetterService;
        letters.ExchangeTicket();
        while (letters.GetItemGacha().LogicCode == LogicCode.SUCCESS)
        {
        }
    });

    private static void Pick(EventFruitService garden)
    {
        if (!garden.IsOpen())
        {
            return;
        }

        while (garden.ExchangeSummonToFruit(garden.CurrentNumberGetFruit + 1).Count > 0)
        {
        }

        foreach (var gift in garden.BonusRewards)
        {
            garden.ClaimBonusReward(gift.Require);
        }
    }
}
