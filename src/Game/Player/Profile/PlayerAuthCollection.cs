namespace Authentication;

/// <summary>
/// The player's profile: name, account and one-time gifts, and what is needed to synchronise with the cloud.
/// </summary>
public sealed class PlayerAuthCollection : BasePlayerComponent
{
    internal const string UploadStampKey = "stamp";
    private const string VersionKey = "game_version";

    public string PlayerName { get; set; } = "";

    /// <summary>The device that wrote the profile last.</summary>
    public string DeviceId { get; set; } = "";

    public string DeviceModel { get; set; } = "";

    public DateTime RegisterTime { get; set; } = TimeService.CurrentTime;

    /// <summary>When the player last started the game, or chose between the saves of device and cloud.</summary>
    public DateTime LoginTime { get; set; } = TimeService.CurrentTime;

    /// <summary>Whether the player has received the gift for opening the support form.</summary>
    public bool IsGetSupportGift { get; set; }

    /// <summary>Whether the player has received the gift for joining the community.</summary>
    public bool IsGetCommunityGift { get; set; }

    /// <summary>Whether the player has renamed themselves before. Only the first time is free.</summary>
    public bool IsRename { get; set; }

    public string Email { get; set; } = "";

    /// <summary>
    /// False while the player has to choose between the saves of this device and the cloud, or may have to once the cloud
    /// answers.
    /// </summary>
    public bool IsSelectedConflictData { get; set; } = true;

    /// <summary>
    /// The stamps (ids) of the uploads that this device knows, see <see cref="CloudSync"/>. As long as the cloud has one
    /// of them, this device lacks nothing that the cloud has. The first belongs to the last upload that the cloud has
    /// confirmed, the others to later uploads, newest last.
    /// </summary>
    public List<string> KnownUploadStamps { get; } = [];

    /// <summary>
    /// The stamp of the last upload of each device whose progress is part of this save. It begins with the id of that
    /// device.
    /// </summary>
    public List<string> DeviceUploadStamps { get; } = [];

    /// <summary>Minutes played since the last upload that succeeded; at least 6 after any session without the cloud.</summary>
    public int MinutesSinceUpload { get; set; }

    /// <summary>
    /// The names of the collections that this device lacked, or began anew, without knowing whether the cloud has them.
    /// They are not uploaded until that is known.
    /// </summary>
    public List<string> ExcludedCollections { get; } = [];

    /// <summary>Whether a saved profile was written by a later version of the game than this one.</summary>
    internal static bool IsFromNewerVersion(IReadOnlyDictionary<string, object?> document) =>
        Version.TryParse(document.GetValueOrDefault(VersionKey) as string, out var savedVersion) &&
        Version.TryParse(Game.Current.Options.Version, out var gameVersion) && savedVersion > gameVersion;

    /// <summary>Sets <see cref="LoginTime"/> to now.</summary>
    public void OnLogin() => LoginTime = TimeService.CurrentTime;

    protected override void Describe(SavedFields fields)
    {
        PlayerName = fields.Value("name", PlayerName);
        DeviceId = fields.Value("device_id", DeviceId);
        DeviceModel = fields.Value("device_model", DeviceModel);
        RegisterTime = fields.Value("register_time", RegisterTime);
        LoginTime = fields.Value("login_time", LoginTime);
        IsGetSupportGift = fields.Value("is_get_support_gift", IsGetSupportGift);
        IsGetCommunityGift = fields.Value("is_get_community_gift", IsGetCommunityGift);
        IsRename = fields.Value("is_rename", IsRename);
        Email = fields.Value("email", Email);
        IsSelectedConflictData = fields.DeviceOnly.Value("is_selected_conflict_data", IsSelectedConflictData);
        fields.DeviceOnly.Values("stamps", KnownUploadStamps);
        fields.DeviceOnly.Values("begun_anew", ExcludedCollections);
        fields.Values("ends", DeviceUploadStamps);
        MinutesSinceUpload = fields.DeviceOnly.Value("minutes_alone", MinutesSinceUpload);

        // These two values are only written here. They are read from the raw document.
        fields.Value(UploadStampKey, KnownUploadStamps.LastOrDefault() ?? "");
        fields.Value(VersionKey, Game.Current.Options.Version);
    }
}
