using System.Runtime.InteropServices;
using Engine;

namespace Platform;

/// <summary>
/// The services that phones and their stores offer to games, such as accounts, purchases and ads, simulated on this
/// machine.
/// </summary>
public sealed class PlatformServices : IDisposable
{
    private readonly LocalCloud cloud;
    private readonly EventLog events;

    private PlatformServices(Game game)
    {
        Settings = Settings.Load(game.Options.DataFolder);
        DeviceId = game.Preferences["device_id"] ??= Guid.NewGuid().ToString();
        cloud = new LocalCloud(game.Options.CloudFolder, Faults);
        GameServer = new LocalGameServer(cloud, Settings);
        Network = new LocalNetwork(Faults, GameServer);
        Accounts = new LocalAccounts(cloud, game);
        Google = new LocalIdentityProvider("google.com", cloud, this);
        Apple = new LocalIdentityProvider("apple.com", cloud, this);
        RemoteConfig = new LocalRemoteConfig(cloud, game);
        events = new EventLog(Path.Combine(game.Options.DataFolder, "events.log"), game.Options.Now);
        Analytics = new LocalAnalytics(events);
        Attribution = new LocalAttribution(events, DeviceId);
        SocialNetwork = new LocalSocialNetwork(events);
        RewardedAds = new LocalRewardedAds(game, this);
        Store = new LocalStore(game, this);
        Reviews = new LocalReviews(game, this);
    }

    /// <summary>The services of the running game.</summary>
    public static PlatformServices Current => Game.Current.Single(static () => new PlatformServices(Game.Current));

    /// <summary>The failures to simulate.</summary>
    public Faults Faults { get; } = new();

    /// <summary>Keys and addresses of this installation.</summary>
    public Settings Settings { get; }

    /// <summary>A random id, which was created at the first start on this device.</summary>
    public string DeviceId { get; }

    /// <summary>What kind of device this is, such as "Linux X64".</summary>
    public string DeviceModel { get; } =
        (OperatingSystem.IsWindows() ? "Windows " : OperatingSystem.IsMacOS() ? "macOS " : "Linux ") +
        RuntimeInformation.OSArchitecture;

    public INetwork Network { get; }

    /// <summary>Simulates the game's server if the settings contain no address of one.</summary>
    public LocalGameServer GameServer { get; }

    public ICloudStore Cloud => cloud;

    public IAccounts Accounts { get; }

    public IIdentityProvider Google { get; }

    public IIdentityProvider Apple { get; }

    /// <summary>Lets the player choose an account to sign in with. Without this, signing in is cancelled.</summary>
    public IAccountChooser? AccountChooser { get; set; }

    public IRemoteConfig RemoteConfig { get; }

    public IAnalytics Analytics { get; }

    public IAttribution Attribution { get; }

    public ISocialNetwork SocialNetwork { get; }

    public IRewardedAds RewardedAds { get; }

    /// <summary>Shows ads. Without this, none can be shown.</summary>
    public IAdScreen? AdScreen { get; set; }

    public IStore Store { get; }

    public IStoreReviews Reviews { get; }

    /// <summary>Shows the store's questions to the player. Without this, nothing can be bought or rated.</summary>
    public IStoreDialog? StoreDialog { get; set; }

    public void Dispose()
    {
        cloud.Dispose();
        events.Dispose();
    }
}
