using Core.Toolkit.Hash;
using TimeManager;

namespace Game.Tests.Common;

public sealed class ServerTimeTests : IDisposable
{
    private const string Secret = "a secret of this installation";
    private static readonly DateTime Noon = new(2026, 5, 4, 12, 0, 0, DateTimeKind.Utc);

    // How long an answer may take on a busy machine.
    private static readonly TimeSpan MaxDelay = TimeSpan.FromSeconds(5);

    private readonly TempFolder folder = new();
    private readonly LogRecorder log = new(LogLevel.Info);
    private readonly GameServer server;

    public ServerTimeTests() => server = new GameServer(Path.Combine(folder, "device"), Secret);

    private static TimeSyncService Sync => Singleton.Of<TimeSyncService>();

    public void Dispose()
    {
        log.Dispose();
        server.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void Server_time_corrects_the_clock()
    {
        using var device = new TestHost(folder, now: Noon);
        server.Answer = (200, $$"""{ "code": 0, "3": "VN", "5": 7, "7": {{Noon.AddHours(2).TimeInMilliseconds()}}, "8": "new" }""");
        device.Wait(TimeService.LoadSyncTimeServer());

        Assert.Equal(Noon.AddHours(2), TimeService.CurrentTime, MaxDelay);
        Assert.Equal(Noon.AddHours(2), Sync.LastTimeUpdateTime, MaxDelay);

        // Requests carry the time of the device, even once that is known to be wrong.
        device.Wait(TimeService.LoadSyncTimeServer());
        Assert.Equal(2, server.Requests.Count);
        Assert.All(server.Requests, static received =>
        {
            var request = received.Request;
            Assert.Equal("/location/get", request.RawUrl);
            Assert.Equal("3", request.Headers["api_version"]);
            var createdTime = long.Parse(request.Headers["created_time"]!);
            Assert.InRange(createdTime, Noon.TimeInSeconds(), (Noon + MaxDelay).TimeInSeconds());
            Assert.Equal(HashService.Hash($"{createdTime + 3}{Secret}"), request.Headers["hash"]);
        });
        Assert.DoesNotContain(log.Lines, line => line.Contains(Secret) || line.Contains("VN"));
    }

    [Theory]
    [InlineData(200, """{ "code": 1 }""")]
    [InlineData(200, """{ "7": 0 }""")]
    [InlineData(200, """{ "7": 1777896000 }""")]
    [InlineData(200, """{ "7": 9223372036854775807 }""")]
    [InlineData(200, """{ "7": "noon" }""")]
    [InlineData(200, "null")]
    [InlineData(200, "<html>")]
    [InlineData(503, """{ "7": 1777896000000 }""")]
    public void Invalid_answer_leaves_the_clock_unchanged(int status, string body)
    {
        using var device = new TestHost(folder, now: Noon);
        Sync.ServerTimeDeltaInSeconds = 5;
        server.Answer = (status, body);
        Assert.False(device.Wait(Sync.UpdateDeltaTimeFromServer()));
        Assert.False(device.Wait(Sync.UpdateDeltaTimeFromServer()));

        Assert.Equal(device.Now.AddSeconds(5), TimeService.CurrentTime);
        Assert.Equal(default, Sync.LastTimeUpdateTime);
        Assert.True(Sync.CanUpdateTime);
        Assert.Single(log.Lines, line => line.Contains("did not send the time"));
    }

    [Fact]
    public void Server_is_asked_once_an_hour_and_never_twice_at_the_same_time()
    {
        using var device = new TestHost(folder, now: Noon);
        server.Answer = (200, $$"""{ "7": {{Noon.TimeInMilliseconds()}} }""");
        var firstRequest = TimeService.LoadSyncTimeServer();
        TimeService.CheckUpdateSyncTimeServer();
        device.Wait(firstRequest);
        device.Now = Sync.LastTimeUpdateTime.AddMinutes(59);
        TimeService.CheckUpdateSyncTimeServer();
        Assert.True(Sync.CanUpdateTime);

        device.Now = Sync.LastTimeUpdateTime.AddMinutes(60);
        device.Platform.Faults.Offline = true;
        TimeService.CheckUpdateSyncTimeServer();
        Assert.True(Sync.CanUpdateTime);

        device.Platform.Faults.Offline = false;
        TimeService.CheckUpdateSyncTimeServer();
        Assert.False(Sync.CanUpdateTime);
        device.Wait(GameTask.Until(() => Sync.CanUpdateTime));
        Assert.Equal(2, server.Requests.Count);
    }

    [Fact]
    public void Server_is_asked_again_when_the_clock_of_the_device_was_set_back()
    {
        // The clock is hours ahead when the game starts, and the system corrects it soon after.
        using var device = new TestHost(folder, now: Noon.AddHours(7));
        server.Answer = (200, $$"""{ "7": {{Noon.TimeInMilliseconds()}} }""");
        device.Wait(TimeService.LoadSyncTimeServer());
        device.Now = Noon;
        TimeService.CheckUpdateSyncTimeServer();
        device.Wait(GameTask.Until(() => Sync.CanUpdateTime));

        Assert.Equal(Noon, TimeService.CurrentTime, MaxDelay);
    }

    [Fact]
    public void Server_is_not_asked_without_a_key()
    {
        using var device = new TestHost(folder, "another device", Noon);
        device.Wait(TimeService.LoadSyncTimeServer());
        Assert.Empty(server.Requests);
        Assert.Equal(device.Now, TimeService.CurrentTime);
    }
}
