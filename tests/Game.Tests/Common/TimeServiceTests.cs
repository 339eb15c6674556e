using TimeManager;

namespace Game.Tests.Common;

public sealed class TimeServiceTests : IDisposable
{
    private readonly TestHost device = new();

    public void Dispose() => device.Dispose();

    [Theory]
    [InlineData(90_500, 0, 90)]
    [InlineData(-90_500, 0, -90)]
    [InlineData(30_900, 3600, 3630)]
    [InlineData(-30_900, -3600, -30)]
    public void Server_time_and_cheat_time_move_the_clock(long serverAheadMilliseconds, double cheatSeconds, double seconds)
    {
        Assert.Equal(device.Now, TimeService.CurrentTime);

        var sync = Foundation.Singletons.Singleton.Of<TimeSyncService>();
        sync.UpdateDeltaTimeFromServer(device.Now.TimeInMilliseconds() + serverAheadMilliseconds);
        TimeService.CheatTime = cheatSeconds;
        Assert.Equal(device.Now.AddSeconds(seconds), TimeService.CurrentTime);
    }

    [Fact]
    public void Days_and_weeks_begin_at_midnight()
    {
        device.Now = new DateTime(2026, 5, 4, 23, 59, 30, DateTimeKind.Utc);
        Assert.Equal(TimeSpan.FromSeconds(30), TimeService.GetTimeRemainEndOfDay);

        var today = device.Now.Date;
        Assert.True(TimeService.IsOnNewDay(today.AddSeconds(-1)));
        Assert.False(TimeService.IsOnNewDay(today));
        Assert.False(TimeService.IsOnNewDay(today.AddDays(3)));
        Assert.False(TimeService.IsOnNewWeek(today.AddDays(-6)));
        Assert.True(TimeService.IsOnNewWeek(today.AddDays(-6).AddSeconds(-1)));
    }

    [Theory]
    [InlineData("1.02:03:04", true, "1 d 02:03:04")]
    [InlineData("1.02:03:04", false, "26:03:04")]
    [InlineData("02:03:04", true, "02:03:04")]
    [InlineData("01:00:00", false, "01:00:00")]
    [InlineData("00:59:59", false, "59:59")]
    [InlineData("-02:30:00", false, "30:00")]
    public void Countdown_text_is_short(string span, bool showDays, string text)
    {
        device.Wait(LocalizeService.Initialize());
        LocalizeService.SelectLocalize(new Locale("en"));
        Assert.Equal(text, TimeSpan.Parse(span).ToStringForDisplay(showDays));
    }
}
