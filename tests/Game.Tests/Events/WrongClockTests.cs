using Events;
using Gacha;
using TimeManager;

namespace Game.Tests.Events;

/// <summary>A clock that is wrong for a moment takes nothing from a season.</summary>
public sealed class WrongClockTests : IDisposable
{
    private readonly Stage stage = new();

    private static EventService Hub => PlayerService.EventService;

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(7 * 24)]
    [InlineData(365 * 24)]
    [InlineData(-24)]
    [InlineData(-365 * 24 * 11)]
    public void The_season_goes_on_when_the_clock_is_right_again(int hours)
    {
        stage.Begin("en");
        Hub.CheatSeasons(7, EventType.event_summon, EventType.event_login, EventType.event_letter);
        foreach (var type in new[] { EventType.event_summon, EventType.event_login, EventType.event_letter })
        {
            // There were seasons before.
            Hub.GetEventTime(type)!.FirstSeason = stage.Now.Date.AddDays(-7 * 600);
        }

        var garden = Hub.EventSummonService;
        Assert.True(Hub.EventLoginService.CanCheckInLogin());
        Summon(1190);
        Go(hours);
        Summon(3);
        Go(-hours);
        Assert.Equal((1190, 1), (garden.TotalSummon, Hub.EventLoginService.LoggedDayNumber));

        // So it is after the next start too.
        var saved = SavedFields.Write(Singleton.Of<PlayerEventSaveLoadService>().GetSnapshot<EventFruit.PlayerEventFruitCollection>(EventType.event_summon)!, forDevice: true);
        Assert.Equal(1190, SavedFields.Read<EventFruit.PlayerEventFruitCollection>(Platform.DocumentJson.Read(saved)).TotalSummon);
        Summon(10);
        Assert.Equal(1200, garden.TotalSummon);
    }

    private static void Summon(int number) => WorldMessenger.Pub(new GachaMessage(GachaType.pet, number));

    private void Go(int hours)
    {
        stage.Now = stage.Now.AddHours(hours);
        stage.Seconds(2);
    }
}
