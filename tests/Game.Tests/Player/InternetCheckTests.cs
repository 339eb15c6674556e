using Utils;

namespace Game.Tests.Player;

public sealed class InternetCheckTests : IDisposable
{
    private readonly TempFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void Without_a_probe_page_any_network_counts_as_internet()
    {
        using var device = new TestHost(folder);
        Assert.True(UtilityGame.CheckInternetConnection());
        Assert.True(device.Wait(CheckRequestToGoogle.CheckHaveInternet()));

        device.Platform.Faults.Offline = true;
        Assert.False(UtilityGame.CheckInternetConnection());
        Assert.False(device.Wait(CheckRequestToGoogle.CheckHaveInternet()));
    }

    [Theory]
    [InlineData(200, true)]
    [InlineData(503, false)]
    [InlineData(0, false)]
    public void Probe_page_has_to_answer_successfully_and_in_time(int status, bool internet)
    {
        using var page = GameServer.Listen(out var port);
        page.BeginGetContext(request =>
        {
            if (status > 0)
            {
                var answer = page.EndGetContext(request).Response;
                answer.StatusCode = status;
                answer.Close();
            }
        }, null);
        Directory.CreateDirectory(Path.Combine(folder, "device"));
        File.WriteAllText(
            Path.Combine(folder, "device", "appsettings.local.json"),
            $$"""{ "InternetProbe": "http://127.0.0.1:{{port}}/" }""");
        using var device = new TestHost(folder);
        Engine.Game.Current.Clock.Scale = status > 0 ? 1 : 20;

        Assert.Equal(internet, device.Wait(CheckRequestToGoogle.CheckHaveInternet()));
    }
}
