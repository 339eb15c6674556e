using FirebaseBackend;

namespace Game.Tests.Player;

public sealed class RemoteConfigTests : IDisposable
{
    private readonly TempFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Theory]
    [InlineData("1.2.0", "1.1.9", true)]
    [InlineData("1.1.9", "1.1.9", false)]
    [InlineData("1.10.0", "2.0.0", false)]
    [InlineData("1.10.0", "1.9.9", true)]
    [InlineData("1.1.0", "1.0.100", true)]
    [InlineData("1.1.0.7", "1.1.0", false)]
    [InlineData("", "1.0.0", false)]
    [InlineData("soon", "1.0.0", false)]
    [InlineData("2.0", "1.0.0", false)]
    [InlineData("2.0.0", "1.0.0", true)]
    public void Player_with_an_outdated_version_is_told_to_update(string requiredVersion, string appVersion, bool isUpdateRequired)
    {
        using var device = new TestHost(folder, version: appVersion);
        Publish(device, requiredVersion);
        var config = new FirebaseRemoteConfig();
        device.Wait(config.Initialize());

        Assert.Equal(isUpdateRequired, UIController.ActivityTutorial.Find(ActivityType.activity_force_update) is not null);
    }

    [Fact]
    public void Fetched_values_are_kept_until_the_next_fetch_succeeds()
    {
        using (var device = new TestHost(folder))
        {
            var config = new FirebaseRemoteConfig();
            Assert.False(config.CheckForceUpdate());
            device.Wait(config.Initialize());
            Assert.Equal("0.0.00", FirebaseRemoteConfig.GetStringValue(RemoteConfigParam.VERSION_DISABLE_COUPON));
            Assert.True(FirebaseRemoteConfig.GetBoolValue(RemoteConfigParam.ENABLE_REMOVE_AD));
            Publish(device, "1.0.0", coupon: "1.0.0");
            device.Wait(config.Initialize());
        }

        using (var device = new TestHost(folder))
        {
            device.Platform.Faults.Offline = true;
            var config = new FirebaseRemoteConfig();
            device.Wait(config.Initialize());
            Assert.False(config.FetchCompleted);
            Assert.Equal("1.0.0", FirebaseRemoteConfig.GetStringValue(RemoteConfigParam.VERSION_DISABLE_COUPON));
        }
    }

    private static void Publish(TestHost device, string version, string coupon = "0.0.00") =>
        device.Wait(device.Platform.Cloud.Set("remote_config", "values", new Dictionary<string, object?>
        {
            [RemoteConfigParam.GAME_VERSION] = version,
            [RemoteConfigParam.VERSION_DISABLE_COUPON] = coupon,
        }));
}
