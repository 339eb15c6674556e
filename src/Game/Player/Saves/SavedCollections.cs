using Authentication;
using Platform;

namespace PlayerData;

/// <summary>
/// All saved collections of a game. What changed together is written together, on the device and in the cloud.
/// </summary>
/// <remarks>
/// Otherwise a game that ends between two files could have taken the gold without giving the sword, or the reverse.
/// </remarks>
internal sealed class SavedCollections
{
    private readonly List<SaveLoadService> all = [];
    private bool? isOfLaterGame;
    private Task<bool> last = Task.FromResult(true);

    public IReadOnlyList<SaveLoadService> All => all;

    /// <summary>The player to whom they belong; empty while nobody is signed in.</summary>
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
    /// The number of changes so far. What is worked out from the collections is out of date when it has grown.
    /// </summary>
    public int Changes { get; set; }

    /// <summary>Whether saving is turned off.</summary>
    public bool IsSavingDisabled { get; set; }

    /// <summary>
    /// Whether a later version of the game wrote the data on this device. What this
    /// version cannot read has to stay then.
    /// </summary>
    public bool IsFromNewerVersion => isOfLaterGame ??=
        Game.Current.Storage.Read(PlayerSaveLoadService.ProfileName, static content => DocumentJson.Read(content)) is { } profile &&
        PlayerAuthCollection.IsFromNewerVersion(profile);

    /// <summary>Whether the last save to this device failed.</summary>
    public bool IsFailing { get; private set; }

    public bool IsDeviceBehind => all.Exists(static collection => collection.IsDeviceBehind);

    public void Add(SaveLoadService collection) => all.Add(collection);

    /// <summary>Saves all changes to this device. Returns whether they are safe now.</summary>
    public Task<bool> SaveToDevice()
    {
        if (!IsSavingDisabled && IsDeviceBehind)
        {
            last = SaveChanges();
        }

        // If nothing has changed since the last call, its result, which may still be on its way, holds for this one
        // too.
        return IsSavingDisabled ? Task.FromResult(false) : last;
    }

    public Task<bool> DeleteFromDevice() => WriteFiles(Serialize(all, static _ => null, forDevice: true));

    /// <summary>
    /// Serialises collections as they are now. One that fails is left out, so that its last save stays.
    /// </summary>
    public static Dictionary<string, byte[]?> Serialize(
        IEnumerable<SaveLoadService> collections, Func<SaveLoadService, BasePlayerComponent?> copy, bool forDevice)
    {
        var contents = new Dictionary<string, byte[]?>();
        foreach (var collection in collections)
        {
            try
            {
                var data = copy(collection);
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
        var behind = all.FindAll(static collection => collection.IsDeviceBehind);
        behind.ForEach(static collection => collection.IsDeviceBehind = false);
        var isSafe = await WriteFiles(Serialize(behind, static collection => collection.Device, forDevice: true));
        if (!isSafe)
        {
            behind.ForEach(static collection => collection.IsDeviceBehind = true);
        }

        IsFailing = !isSafe;
        return isSafe;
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
