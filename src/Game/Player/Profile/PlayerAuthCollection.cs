namespace Authentication;

/// <summary>
/// The player's profile: name, account and one-time gifts, and what is needed to synchronise with the cloud.
/// </summary>
public sealed class PlayerAuthCollection : BasePlayerComponent
{
    internal const string StampKey = "stamp";
    private const string VersionKey = "game_version";

    public string PlayerName { get; set; } = "";

    /// <summary>The device that wrote the profile last.</summary>
    public string DeviceId { get; set; } = "";

    public string DeviceModel { get; set; } = "";

    public DateTime RegisterTime { get; set; } = TimeService.CurrentTime;

    /// <summary>When the player last started the game, or chose between the saves of device and cloud.</summary>
    public DateTime LoginTime { get; set; } = TimeService.CurrentTime;

    public bool IsGetSupportGift { get; set; }

    public bool IsGetCommunityGift { get; set; }

    /// <summary>Whether the player has renamed themselves before. Only the first time is free.</summary>
    public bool IsRename { get; set; }

    public string Email { get; set; } = "";

    /// <summary>False while the player has still to choose between the copies of this device and the cloud.</summary>
    public bool IsSelectedConflictData { get; set; } = true;

    /// <summary>
    /// The stamps that the save in the cloud may have while this device has all of its content: first the last one that
    /// was read there or is known to be written, then those of uploads that were never confirmed, newest last.
    /// </summary>
    public List<string> Stamps { get; } = [];

    /// <summary>
    /// The last stamp of each device whose progress is part of this save. Each begins with the id of its device.
    /// </summary>
    public List<string> DeviceStamps { get; } = [];

    /// <summary>Minutes played since the cloud last took a save from this device.</summary>
    public int MinutesSinceUpload { get; set; }

    /// <summary>
    /// The names of the collections that this device lacked, or began anew, without knowing what the cloud has of them.
    /// They are not uploaded until that is known.
    /// </summary>
    public List<string> ExcludedCollections { get; } = [];

    /// <summary>Whether a profile, as it was saved, was written by a later version of the game than this one.</summary>
    internal static bool IsFromNewerVersion(IReadOnlyDictionary<string, object?> document) =>
        Version.TryParse(document.GetValueOrDefault(VersionKey) as string, out var there) &&
        Version.TryParse(Game.Current.Options.Version, out var here) && there > here;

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
        IsSelectedConflictData = fields.OnDevice.Value("is_selected_conflict_data", IsSelectedConflictData);
        fields.OnDevice.Values("stamps", Stamps);
        fields.OnDevice.Values("begun_anew", ExcludedCollections);
        fields.Values("ends", DeviceStamps);
        MinutesSinceUpload = fields.OnDevice.Value("minutes_alone", MinutesSinceUpload);

        // Only written here. Both are read from the raw document.
        fields.Value(StampKey, Stamps.LastOrDefault() ?? "");
        fields.Value(VersionKey, Game.Current.Options.Version);
    }
}
