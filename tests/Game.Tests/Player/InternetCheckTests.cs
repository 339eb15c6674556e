using Utils;

namespace Game.Tests.Player;

public sealed class InternetCheckTests : IDisposable
{
    private readonly TempFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void Any_network_counts_as_internet_if_no_page_is_set_for_the_check()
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
    public void Internet_is_found_if_the_page_for_the_check_answers_in_time_and_without_error(int status, bool isFound)
    {
        using var page = GameServer.Listen(out var port);
        page.BeginGetContext(request =>
        {
            if (status > 0)
            {
                var response = page.EndGetContext(request).Response;
                response.StatusCode = status;
                response.Close();
            }
        }, null);
        Directory.CreateDirectory(Path.Combine(folder, "device"));
        File.WriteAllText(
            Path.Combine(folder, "device", "appsettings.local.json"),
            $$"""{ "InternetProbe": "http://127.0.0.1:{{port}}/" }""");
        using var device = new TestHost(folder);
        Engine.Game.Current.Clock.Scale = status > 0 ? 1 : 20;

        Assert.Equal(isFound, device.Wait(CheckRequestToGoogle.CheckHaveInternet()));
    }
}
