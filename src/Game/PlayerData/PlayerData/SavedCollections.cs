using Base;
using Engine;
using FirebaseBackend;
using Foundation.Singletons;
using Platform;
using TimeManager;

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

    public void Add(SaveLoadService collection) => all.Add(collection);

    /// <summary>Whether something is done within so many seconds.</summary>
    public static async Task<bool> Within(Task work, float seconds) =>
        await Task.WhenAny(work, GameTask.Delay(seconds, realTime: true)) == work;

    /// <summary>Reads copies from the cloud. False when it did not say of all within so many seconds whether it has them.</summary>
    public static async Task<bool> LoadFromCloud(IEnumerable<SaveLoadService> collections, float seconds)
    {
        var answers = Task.WhenAll(collections.Select(static collection => collection.LoadOnline()));
        return await Within(answers, seconds) && Array.TrueForAll(await answers, static isKnown => isKnown);
    }

    /// <summary>Writes what changed to this device.</summary>
    public async Task SaveToDevice()
    {
        var behind = IsClosed ? [] : all.FindAll(static collection => collection.IsDeviceBehind);
        behind.ForEach(static collection => collection.IsDeviceBehind = false);
        if (behind.Count > 0 && !await WriteFiles(behind, static collection => ToFile(collection.Device)))
        {
            behind.ForEach(static collection => collection.IsDeviceBehind = true);
        }
    }

    /// <summary>Writes what changed to the cloud.</summary>
    public async Task SaveToCloud()
    {
        var behind = IsClosed ? [] : all.FindAll(static collection => collection.IsCloudBehind);
        behind.ForEach(static collection => collection.IsCloudBehind = false);
        if (behind.Count > 0 && !await WriteDocuments(behind, static collection => collection.Device))
        {
            behind.ForEach(static collection => collection.IsCloudBehind = true);
        }
    }

    /// <summary>Makes the copies of one side the player's. What that side lacks is gone. False when the cloud refused.</summary>
    public async Task<bool> Choose(bool local)
    {
        if (!await WriteDocuments(all, collection => local ? collection.Device : collection.Cloud))
        {
            return false;
        }

        if (!local)
        {
            all.ForEach(static collection => collection.Change(collection.Cloud));
        }

        return true;
    }

    public async Task<ResultCode> DeleteFromCloud() => new ResultCode().WithLogicCode(
        await WriteDocuments(all, static _ => null)
            ? LogicCode.SUCCESS
            : LogicCode.NEED_CONNECT_INTERNET);

    public Task<bool> DeleteFromDevice() => WriteFiles(all, static _ => null);

    private static byte[]? ToFile(BasePlayerComponent? data)
    {
        data?.LastSaveTime = TimeService.CurrentTime;
        return data is null ? null : SavedFields.Write(data, forDevice: true);
    }

    private static async Task<bool> WriteFiles(List<SaveLoadService> collections, Func<SaveLoadService, byte[]?> content)
    {
        try
        {
            await Game.Current.Storage.Write(
                collections.ToDictionary(static collection => collection.CollectionName, content));
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.ErrorOnce("[SAVE TO DEVICE]", error);
            return false;
        }
    }

    private async Task<bool> WriteDocuments(
        List<SaveLoadService> collections, Func<SaveLoadService, BasePlayerComponent?> copy)
    {
        try
        {
            await Singleton.Of<FirebaseService>().SetDocuments(PlayerId, collections.ToDictionary(
                static collection => collection.CollectionName,
                collection => copy(collection) is { } data ? SavedFields.Write(data, forDevice: false) : null));
            return true;
        }
        catch (CloudException error)
        {
            Log.Error($"[SAVE TO FIRESTORE] {error.Message}");
            return false;
        }
    }
}
