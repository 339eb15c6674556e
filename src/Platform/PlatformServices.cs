using System.Runtime.InteropServices;
using Engine;

namespace Platform;

/// <summary>What a phone and its stores would give, given by this machine instead.</summary>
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
        Switches = new LocalRemoteSwitches(cloud, game);
        events = new EventLog(Path.Combine(game.Options.DataFolder, "events.log"), game.Options.Now);
        Analytics = new LocalAnalytics(events);
        Attribution = new LocalAttribution(events, DeviceId);
        SocialNetwork = new LocalSocialNetwork(events);
        RewardedAds = new LocalRewardedAds(game, this);
        Store = new LocalStore(game, this);
        Reviews = new LocalReviews(game, this);
    }

    /// <summary>Those of the running game.</summary>
    public static PlatformServices Current => Game.Current.Single(static () => new PlatformServices(Game.Current));

    /// <summary>Troubles to play out.</summary>
    public Faults Faults { get; } = new();

    /// <summary>Keys and addresses of this installation.</summary>
    public Settings Settings { get; }

    /// <summary>A random name that this device gave itself at its first start.</summary>
    public string DeviceId { get; }

    /// <summary>What kind of device this is, such as "Linux X64".</summary>
    public string DeviceModel { get; } =
        (OperatingSystem.IsWindows() ? "Windows " : OperatingSystem.IsMacOS() ? "macOS " : "Linux ") +
        RuntimeInformation.OSArchitecture;

    public INetwork Network { get; }

    /// <summary>The game's own server, for as long as the settings name none.</summary>
    public LocalGameServer GameServer { get; }

    public ICloudStore Cloud => cloud;

    public IAccounts Accounts { get; }

    public IIdentityProvider Google { get; }

    public IIdentityProvider Apple { get; }

    /// <summary>How the player says which account of a provider is theirs. Without one nobody is chosen.</summary>
    public IAccountChooser? AccountChooser { get; set; }

    public IRemoteSwitches Switches { get; }

    public IAnalytics Analytics { get; }

    public IAttribution Attribution { get; }

    public ISocialNetwork SocialNetwork { get; }

    public IRewardedAds RewardedAds { get; }

    /// <summary>Where ads are played. Without one none can be shown.</summary>
    public IAdScreen? AdScreen { get; set; }

    public IStore Store { get; }

    public IStoreReviews Reviews { get; }

    /// <summary>How the store asks the player. Without one nothing is sold or rated.</summary>
    public IStoreDialog? StoreDialog { get; set; }

    public void Dispose()
    {
        cloud.Dispose();
        events.Dispose();
    }
}
