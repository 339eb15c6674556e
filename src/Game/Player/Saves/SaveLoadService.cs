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

    /// <summary>The same as it stands there, as far as it is a document at all.</summary>
    internal Document CloudDocument { get; private set; } = new Dictionary<string, object?>();

    /// <summary>Whether the cloud has something of which nobody here can make sense.</summary>
    internal bool IsCloudUnreadable { get; set; }

    /// <summary>Whether this device has something that only a later version of the game can read.</summary>
    internal bool NeedsNewerGame { get; private set; }

    /// <summary>Whether there are changes that have still to be written to the device.</summary>
    internal bool IsDeviceBehind { get; set; }

    /// <summary>Whether there are changes that have still to be written to the cloud.</summary>
    internal bool IsCloudBehind { get; set; }

    /// <summary>Reads the copy of this device, the first time only: later the living collection is newer.</summary>
    /// <exception cref="IOException">There is one that cannot be read now.</exception>
    /// <exception cref="UnauthorizedAccessException">There is one that cannot be read now.</exception>
    internal void LoadOffline()
    {
        if (!isLoaded)
        {
            Load(collections.IsOfLaterGame);
        }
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

        Cloud = null;
        IsCloudUnreadable = answer.Answer == CloudAnswer.Unreadable;
        if (answer.Answer == CloudAnswer.Found)
        {
            try
            {
                Cloud = Read(answer.Document);
            }
            catch (Exception error)
            {
                Log.Error($"[LOAD FROM FIRESTORE] {CollectionName} is unreadable", error);
                IsCloudUnreadable = true;
            }
        }

        CloudDocument = answer.Document;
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
        collections.Changes++;
    }

    /// <summary>Notes down to whom it belongs, whoever saved it.</summary>
    internal void Belong() => device?.PlayerId = collections.PlayerId;

    private protected abstract BasePlayerComponent Read(Document document);

    private void Load(bool isOfLaterGame)
    {
        device = Game.Current.Storage.Read<BasePlayerComponent>(CollectionName, Parse);
        isLoaded = true;
        Belong();

        // What happened just before the game ended may have missed the cloud.
        IsCloudBehind = device is not null;

        BasePlayerComponent Parse(byte[] content)
        {
            var document = DocumentJson.Read(content);
            try
            {
                return Read(document);
            }
            catch (Exception) when (isOfLaterGame)
            {
                // Whole, and so not to be put aside.
                NeedsNewerGame = true;
                return null!;
            }
        }
    }
}
