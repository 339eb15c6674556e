using Authentication;
using Platform;

namespace PlayerData;

/// <summary>
/// All saved collections of the player. Those that changed together are written together, on the device and in the cloud.
/// </summary>
/// <remarks>
/// If they were written one by one, a game that ends in between could save a payment without what it bought.
///
/// On the device, each collection is a file in <see cref="Storage.Folder"/>. (For the cloud, see <see cref="CloudSync"/>.)
/// <code>
/// player_moneys.save       the JSON of SavedFields, then a last line with @ and a checksum
/// player_moneys.save.old   a second copy, which is read if the first is damaged
/// player_moneys.save.bad   a copy that could not be read and was put aside
/// journal                  changes that are not in the files yet; empty once the game was closed
/// </code>
/// To change a file by hand, close the game, so that the journal is empty, and edit the JSON. Then replace the last line by
/// # and the XXH3 hash (64 bits, seed 0, 16 digits) of everything before the line break in front of it, without a line
/// break at the end. The program xxhsum prints this hash with -H3.
/// </remarks>
internal sealed class SavedCollections
{
    private readonly List<SaveLoadService> all = [];
    private bool? isFromNewerVersion;
    private Task<bool> lastSaveTask = Task.FromResult(true);

    public IReadOnlyList<SaveLoadService> All => all;

    /// <summary>
    /// The id of the player to whom the collections belong; empty if no account was signed in when they were loaded.
    /// </summary>
    public string PlayerId
    {
        get;
        set
        {
            field = value;
            all.ForEach(static collection => collection.SetOwner());
        }
    } = "";

    /// <summary>
    /// The number of changes so far. Values that were computed from the collections are outdated once it has grown.
    /// </summary>
    public int ChangeCount { get; set; }

    /// <summary>Whether saving is turned off.</summary>
    public bool IsSavingDisabled { get; set; }

    /// <summary>
    /// Whether a later version of the game wrote the data on this device. Collections that this version cannot read must
    /// stay untouched then.
    /// </summary>
    public bool IsFromNewerVersion => isFromNewerVersion ??=
        Game.Current.Storage.Read(PlayerSaveLoadService.ProfileName, static content => DocumentJson.Read(content)) is { } profile &&
        PlayerAuthCollection.IsFromNewerVersion(profile);

    /// <summary>Whether the last save to this device failed.</summary>
    public bool HasLastSaveFailed { get; private set; }

    public bool HasUnsavedChanges => all.Exists(static collection => collection.HasUnsavedChanges);

    public void Add(SaveLoadService collection) => all.Add(collection);

    /// <summary>Saves all changes to this device. Returns whether they are safe on the disk now.</summary>
    public Task<bool> SaveToDevice()
    {
        if (!IsSavingDisabled && HasUnsavedChanges)
        {
            lastSaveTask = SaveChanges();
        }

        // If nothing has changed since the last save, this returns the task of that save, which may still be running.
        return IsSavingDisabled ? Task.FromResult(false) : lastSaveTask;
    }

    public Task<bool> DeleteFromDevice() => WriteFiles(Serialize(all, static _ => null, forDevice: true));

    /// <summary>
    /// Serialises collections as they are now. If one fails, it is left out, so that its last save stays.
    /// </summary>
    /// <param name="collections">The collections to serialise.</param>
    /// <param name="getData">Returns the copy of a collection to serialise; null to delete the collection.</param>
    /// <param name="forDevice">Whether they are written to this device, not to the cloud.</param>
    public static Dictionary<string, byte[]?> Serialize(
        IEnumerable<SaveLoadService> collections, Func<SaveLoadService, BasePlayerComponent?> getData, bool forDevice)
    {
        var contents = new Dictionary<string, byte[]?>();
        foreach (var collection in collections)
        {
            try
            {
                var data = getData(collection);
                if (forDevice)
                {
                    data?.LastSaveTime = TimeService.CurrentTime;
                }

                contents.Add(collection.CollectionName, data is null ? null : SavedFields.Write(data, forDevice));
            }
            catch (Exception error)
            {
                Log.ErrorOnce($"{collection.CollectionName} cannot be saved", error);
            }
        }

        return contents;
    }

    private async Task<bool> SaveChanges()
    {
        var changedCollections = all.FindAll(static collection => collection.HasUnsavedChanges);
        changedCollections.ForEach(static collection => collection.HasUnsavedChanges = false);
        var isSaved = await WriteFiles(Serialize(changedCollections, static collection => collection.DeviceData, forDevice: true));
        if (!isSaved)
        {
            changedCollections.ForEach(static collection => collection.HasUnsavedChanges = true);
        }

        HasLastSaveFailed = !isSaved;
        return isSaved;
    }

    private static async Task<bool> WriteFiles(IReadOnlyDictionary<string, byte[]?> contents)
    {
        try
        {
            await Game.Current.Storage.Write(contents);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.ErrorOnce("[SAVE TO DEVICE]", error);
            return false;
        }
    }
}
