using FirebaseBackend;
using Platform;
using Document = System.Collections.Generic.IReadOnlyDictionary<string, object?>;

namespace PlayerData;

/// <summary>Keeps one collection of the player: its copy on this device and the one in the cloud.</summary>
public abstract class SaveLoadService
{
    private readonly SavedCollections collections = Singleton.Of<SavedCollections>();
    private BasePlayerComponent? device;
    private bool isLoaded;

    private protected SaveLoadService(string collectionName)
    {
        CollectionName = collectionName;
        collections.Add(this);
    }

    /// <summary>The name of its file, and of the documents of all players in the cloud.</summary>
    public string CollectionName { get; }

    /// <summary>The living collection; before the first change, what was read from the device.</summary>
    internal BasePlayerComponent? Device
    {
        get
        {
            LoadOffline();
            return device;
        }
    }

    /// <summary>What was last read from the cloud.</summary>
    internal BasePlayerComponent? Cloud { get; set; }

    /// <summary>Whether there are changes that have still to be written to the device.</summary>
    internal bool IsDeviceBehind { get; set; }

    /// <summary>Whether there are changes that have still to be written to the cloud.</summary>
    internal bool IsCloudBehind { get; set; }

    /// <summary>Whether this device had a copy that can no longer be read.</summary>
    internal bool IsLost => Device is null && Game.Current.Storage.IsLost(CollectionName);

    /// <summary>Reads the copy of this device, the first time only: later the living collection is newer.</summary>
    internal void LoadOffline()
    {
        if (isLoaded)
        {
            return;
        }

        isLoaded = true;
        device = Game.Current.Storage.Read(CollectionName, content => Read(DocumentJson.Read(content)));
        Belong();

        // What happened just before the game ended may have missed the cloud.
        IsCloudBehind = device is not null;
    }

    /// <summary>Reads the copy of the cloud. False when nobody knows whether there is one.</summary>
    internal async Task<bool> LoadOnline()
    {
        var answer = await Singleton.Of<FirebaseService>().GetDocument(CollectionName, collections.PlayerId).Get();
        if (answer.Answer == CloudAnswer.Failed)
        {
            Log.Error($"[LOAD FROM FIRESTORE] {CollectionName}: {answer.Error!.Message}");
            return false;
        }

        Cloud = answer.Answer == CloudAnswer.Found ? ReadCloud(answer.Document) : null;
        return true;
    }

    /// <summary>Puts a copy in the place of the living collection; none means that the player has none.</summary>
    internal void Change(BasePlayerComponent? data)
    {
        isLoaded = true;
        device = data;
        Belong();
        IsDeviceBehind = true;
        IsCloudBehind = true;
    }

    /// <summary>Notes down to whom it belongs, whoever saved it.</summary>
    internal void Belong() => device?.PlayerId = collections.PlayerId;

    private protected abstract BasePlayerComponent Read(Document document);

    private BasePlayerComponent ReadCloud(Document document)
    {
        try
        {
            return Read(document);
        }
        catch (Exception error)
        {
            // There is something, though nobody can tell what. It must not look as if the player had nothing.
            Log.Error($"[LOAD FROM FIRESTORE] {CollectionName} is unreadable", error);
            return Read(new Dictionary<string, object?>());
        }
    }
}
