using FirebaseBackend;
using Platform;

namespace PlayerData;

/// <summary>All saved collections of a game. What changed together is written together, on the device and in the cloud.</summary>
/// <remarks>Else a game that ends between two files could have taken the gold and not given the sword, or the reverse.</remarks>
internal sealed class SavedCollections
{
    private readonly List<SaveLoadService> all = [];

    public IReadOnlyList<SaveLoadService> All => all;

    /// <summary>The player to whom they belong; empty while nobody is signed in.</summary>
    public string PlayerId
    {
        get;
        set
        {
            field = value;
            all.ForEach(static collection => collection.Belong());
        }
    } = "";

    /// <summary>Whether nothing is written any more.</summary>
    public bool IsClosed { get; set; }

    public bool IsDeviceBehind => all.Exists(static collection => collection.IsDeviceBehind);

    public bool IsCloudBehind => all.Exists(static collection => collection.IsCloudBehind);

    public void Add(SaveLoadService collection) => all.Add(collection);

    /// <summary>Reads copies from the cloud. False when it did not say of all within so many seconds whether it has them.</summary>
    public static async Task<bool> LoadFromCloud(IEnumerable<SaveLoadService> collections, float seconds)
    {
        var answers = Task.WhenAll(collections.Select(static collection => collection.LoadOnline()));
        return await answers.Within(seconds) && Array.TrueForAll(await answers, static isKnown => isKnown);
    }

    /// <summary>Writes what changed to this device, and tells whether that is safe now.</summary>
    public async Task<bool> SaveToDevice()
    {
        var behind = IsClosed ? [] : all.FindAll(static collection => collection.IsDeviceBehind);
        behind.ForEach(static collection => collection.IsDeviceBehind = false);
        if (behind.Count > 0 && !await WriteFiles(TakeDown(behind, static collection => collection.Device, forDevice: true)))
        {
            behind.ForEach(static collection => collection.IsDeviceBehind = true);
            return false;
        }

        return !IsClosed;
    }

    /// <summary>Writes what changed to the cloud.</summary>
    public async Task SaveToCloud()
    {
        var behind = IsClosed ? [] : all.FindAll(static collection => collection.IsCloudBehind);
        behind.ForEach(static collection => collection.IsCloudBehind = false);
        if (behind.Count > 0 && !await WriteDocuments(TakeDown(behind, static collection => collection.Device, forDevice: false)))
        {
            behind.ForEach(static collection => collection.IsCloudBehind = true);
        }
    }

    /// <summary>Makes the copies of one side the player's. What that side lacks is gone. False when the cloud refused.</summary>
    public async Task<bool> Choose(bool local)
    {
        if (!await WriteDocuments(TakeDown(all, Chosen, forDevice: false)))
        {
            return false;
        }

        all.ForEach(collection => collection.Change(Chosen(collection)));
        return true;

        BasePlayerComponent? Chosen(SaveLoadService collection) => local ? collection.Device : collection.Cloud;
    }

    public Task<bool> DeleteFromCloud() => WriteDocuments(TakeDown(all, static _ => null, forDevice: false));

    public Task<bool> DeleteFromDevice() => WriteFiles(TakeDown(all, static _ => null, forDevice: true));

    /// <summary>What collections hold at this moment. One that fails to tell keeps its last state, and nobody else from theirs.</summary>
    private static Dictionary<string, byte[]?> TakeDown(
        List<SaveLoadService> collections, Func<SaveLoadService, BasePlayerComponent?> copy, bool forDevice)
    {
        var contents = new Dictionary<string, byte[]?>(collections.Count);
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

    private async Task<bool> WriteDocuments(IReadOnlyDictionary<string, byte[]?> contents)
    {
        try
        {
            await Singleton.Of<FirebaseService>().SetDocuments(PlayerId, contents);
            return true;
        }
        catch (CloudException error)
        {
            Log.Error($"[SAVE TO FIRESTORE] {error.Message}");
            return false;
        }
    }
}
