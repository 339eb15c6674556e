using Events;
using FirebaseBackend;
using ServerAdminDatabase;
using Shop;
using TimeManager;

namespace Game.Tests.Player;

public sealed class EventScheduleTests : IDisposable
{
    private const long SecondsPerDay = 86400;
    private readonly TempFolder folder = new();

    private static ServerAdminLoadService Schedules => Singleton.Of<ServerAdminLoadService>();

    public void Dispose() => folder.Dispose();

    [Theory]
    [InlineData("2024-01-20 12:00", true, 14, 7, true, "2024-01-15")]
    [InlineData("2024-01-15 14:59", true, 14, 7, false, "2024-01-01")]
    [InlineData("2024-01-15 15:00", true, 14, 7, true, "2024-01-15")]
    [InlineData("2024-01-22 15:00", true, 14, 7, false, "2024-01-15")]
    [InlineData("2023-12-12 15:00", true, 14, 7, false, "2024-01-15")]
    [InlineData("2024-01-20 12:00", true, 0, 30, true, "2024-01-01")]
    [InlineData("2024-01-20 12:00", false, 14, 7, false, "2024-01-01")]
    [InlineData("2024-01-20 12:00", true, 14, 0, false, "2024-01-15")]
    public void Event_season_dates_follow_the_interval(
        string now, bool isLoop, int intervalDays, int seasonDays, bool isOpen, string startDate)
    {
        using var device = new TestHost(folder, now: Utc(now));
        var eventTime = new EventTime
        {
            FirstSeason = Utc("2024-01-01 15:00"),
            IsLoop = isLoop,
            Interval = intervalDays * SecondsPerDay,
            SeasonDuration = seasonDays * SecondsPerDay,
        };
        eventTime.CalculateEventTime();

        Assert.Equal(isOpen, SeasonHelper.IsOpen(eventTime));
        Assert.Equal(Utc(startDate), eventTime.StartTime);
        Assert.Equal(Utc(startDate).AddDays(seasonDays), eventTime.EndTime);
        eventTime.IsActive = false;
        Assert.False(SeasonHelper.IsOpen(eventTime));
    }

    [Fact]
    public void Season_number_and_day_follow_from_the_season_length()
    {
        using var device = new TestHost(folder, now: Utc("2024-01-20 12:00"));
        var eventTime = new EventTime { FirstSeason = Utc("2024-01-01 15:00"), SeasonDuration = 7 * SecondsPerDay };

        Assert.Equal(2.696f, eventTime.GetCurrentSeason(), 0.001f);
        Assert.Equal(4.875f, eventTime.GetCurrentDayInCurrentSeason(), 0.001f);
        Assert.Equal(7, eventTime.GetSeasonDurationByDays());
    }

    [Fact]
    public void First_schedule_of_an_event_wins_and_missing_fields_get_defaults()
    {
        using var device = Start();
        Publish(device, "event_times", "events", new List<object?>
        {
            Map(("event_type", 7L), ("season_duration", 7 * SecondsPerDay), ("first_season", device.Now.AddDays(-1))),
            Map(("event_type", 7L), ("is_active", false)),
            Map(("event_type", 8L), ("is_active", false), ("season_duration", SecondsPerDay)),
        });
        Publish(device, "shop_bundle_times", "bundle_times", Map(
            ("whatever", Map(("pack_type", 8L), ("duration", SecondsPerDay), ("start_time", device.Now))),
            ("halloween", Map(("pack_type", 8L), ("duration", 2 * SecondsPerDay)))));

        device.Wait(Schedules.OnOnlineLoadData(true));

        var events = PlayerService.EventService;
        Assert.True(events.IsEventOpen(EventType.event_summon));
        Assert.False(events.IsEventOpen(EventType.event_letter));
        Assert.False(events.IsEventOpen(EventType.event_login));
        var sale = Assert.Single(Schedules.BundleTimes).Value;
        Assert.Equal((PackType.halloween, SecondsPerDay, true), (sale.PackType, sale.Duration, sale.IsLoop));
    }

    [Fact]
    public void Schedule_with_a_value_of_the_wrong_type_is_rejected_and_loaded_again_later()
    {
        using var device = Start();
        Publish(device, "event_times", "events", new List<object?>
        {
            Map(("event_type", 6L), ("season_duration", 7 * SecondsPerDay), ("first_season", device.Now)),
            Map(("event_type", 7L), ("season_duration", 7.0 * SecondsPerDay)),
        });
        device.Wait(Schedules.OnOnlineLoadData(false));
        Assert.Null(PlayerService.EventService.GetEventTime(EventType.event_login));

        Publish(device, "event_times", "events", new List<object?> { Map(("event_type", 6L)) });
        device.Platform.Faults.Offline = true;
        device.Wait(Schedules.OnOnlineLoadData(false));
        Assert.Null(PlayerService.EventService.GetEventTime(EventType.event_login));

        device.Platform.Faults.Offline = false;
        device.Wait(Schedules.OnOnlineLoadData(false));
        var loadedSchedule = PlayerService.EventService.GetEventTime(EventType.event_login);
        Assert.NotNull(loadedSchedule);

        device.Wait(Schedules.OnOnlineLoadData(false));
        Assert.Same(loadedSchedule, PlayerService.EventService.GetEventTime(EventType.event_login));
    }

    [Fact]
    public void Scheduled_events_cover_every_day_until_2040()
    {
        using var device = Start();
        device.Wait(Schedules.OnOnlineLoadData(true));
        var events = PlayerService.EventService;
        var angryGiant = events.GetEventTime(EventType.event_angry_giant)!;
        Assert.Equal(angryGiant.Interval, angryGiant.SeasonDuration);
        var sales = new HashSet<(PackType, int)>();

        for (device.Now = Utc("2026-01-01 23:30"); device.Now.Year < 2040; device.Now = device.Now.AddDays(1))
        {
            Assert.True(events.IsEventOpen(EventType.event_angry_giant));
            Assert.True(events.IsEventOpen(EventType.event_login));
            Assert.True(events.IsEventOpen(EventType.event_summon) ^ events.IsEventOpen(EventType.event_letter));
            if (device.Now is { Month: 12, Day: > 27 } or { Month: 1, Day: < 5 } or { Month: 6 })
            {
                Assert.Equal(device.Now.Month != 6, events.IsEventOpen(EventType.event_new_year));
            }

            var openSales = Schedules.BundleTimes.Values
                .Where(sale => sale.GetStartTime(device.Now.TimeInSeconds(), out _))
                .Select(sale => (sale.PackType, device.Now.Year)).ToList();
            Assert.True(openSales.Count <= 1);
            sales.UnionWith(openSales);
        }

        Assert.True(sales.Count >= 12 * 14);
    }

    [Fact]
    public void A_schedule_edited_in_the_cloud_stays_until_its_table_changes()
    {
        using (var device = Start())
        {
            var document = Singleton.Of<FirebaseService>().GetDocument("server_admin", "event_times");
            var editedDocument = device.Wait(document.Get()).Document.ToDictionary();
            editedDocument["events"] = new List<object?>();
            device.Wait(document.Set(editedDocument));
        }

        using (var device = Start())
        {
            device.Wait(Schedules.OnOnlineLoadData(false));
            Assert.Null(PlayerService.EventService.GetEventTime(EventType.event_login));
        }
    }

    private static void Publish(TestHost device, string documentName, string key, object value) =>
        device.Wait(Singleton.Of<FirebaseService>().GetDocument("server_admin", documentName).Set(Map((key, value))));

    private static Dictionary<string, object?> Map(params (string Key, object? Value)[] entries) =>
        entries.ToDictionary(static entry => entry.Key, static entry => entry.Value);

    private static DateTime Utc(string text) => DateTime.SpecifyKind(DateTime.Parse(text), DateTimeKind.Utc);

    private TestHost Start()
    {
        var device = new TestHost(folder);
        device.Wait(Singleton.Of<FirebaseService>().Initialize(true));
        return device;
    }
}
