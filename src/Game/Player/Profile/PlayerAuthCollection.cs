namespace Authentication;

/// <summary>The player's profile: who they are, and what they can do only once.</summary>
public sealed class PlayerAuthCollection : BasePlayerComponent
{
    internal const string StampKey = "stamp";
    private const string VersionKey = "game_version";

    public string PlayerName { get; set; } = "";

    /// <summary>The device that wrote the profile last.</summary>
    public string DeviceId { get; set; } = "";

    public string DeviceModel { get; set; } = "";

    public DateTime RegisterTime { get; set; } = TimeService.CurrentTime;

    /// <summary>When the player last came in.</summary>
    public DateTime LoginTime { get; set; } = TimeService.CurrentTime;

    public bool IsGetSupportGift { get; set; }

    public bool IsGetCommunityGift { get; set; }

    /// <summary>Whether the player has given themselves a name before.</summary>
    public bool IsRename { get; set; }

    public string Email { get; set; } = "";

    /// <summary>False while the player has still to choose between the copies of this device and the cloud.</summary>
    public bool IsSelectedConflictData { get; set; } = true;

    /// <summary>
    /// The stamps that the copies in the cloud may have from this device: the last that it found there or knows to be
    /// there, and those it gave since, the newest last. It holds all that the copies with these held.
    /// </summary>
    public List<string> Stamps { get; } = [];

    /// <summary>The last stamp of each device whose progress this one goes on from. They begin with the device's name.</summary>
    public List<string> Ends { get; } = [];

    /// <summary>Minutes of play that only this device has, as the cloud has taken nothing since.</summary>
    public int MinutesAlone { get; set; }

    /// <summary>
    /// The collections that this device began without knowing what the cloud has of them. They don't go there before
    /// that is known.
    /// </summary>
    public List<string> BegunAnew { get; } = [];

    /// <summary>Whether a profile, as it was saved, was written by a later version of the game than this one.</summary>
    internal static bool IsOfLaterGame(IReadOnlyDictionary<string, object?> document) =>
        Version.TryParse(document.GetValueOrDefault(VersionKey) as string, out var there) &&
        Version.TryParse(Game.Current.Options.Version, out var here) && there > here;

    /// <summary>Notes down that the player has come in.</summary>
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
        fields.OnDevice.Values("begun_anew", BegunAnew);
        fields.Values("ends", Ends);
        MinutesAlone = fields.OnDevice.Value("minutes_alone", MinutesAlone);

        // For those who read the copy in the cloud.
        fields.Value(StampKey, Stamps.LastOrDefault() ?? "");
        fields.Value(VersionKey, Game.Current.Options.Version);
    }
}
