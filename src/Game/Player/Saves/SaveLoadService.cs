using FirebaseBackend;
using Platform;
using Document = System.Collections.Generic.IReadOnlyDictionary<string, object?>;

namespace PlayerData;

/// <summary>
/// Loads one collection of the player from this device and from the cloud, and marks changes for saving.
/// <see cref="SavedCollections"/> writes them.
/// </summary>
public abstract class SaveLoadService
{
    private readonly SavedCollections collections = Singleton.Of<SavedCollections>();
    private BasePlayerComponent? deviceData;
    private bool isLoaded;

    private protected SaveLoadService(string collectionName)
    {
        CollectionName = collectionName;
        collections.Add(this);
    }

    /// <summary>The name of the file on this device, and of the document's collection in the cloud.</summary>
    public string CollectionName { get; }

    /// <summary>
    /// The player's saved data of one feature, which the game works with; null if there is none. It is read from this
    /// device on first use.
    /// </summary>
    internal BasePlayerComponent? DeviceData
    {
        get
        {
            LoadOffline();
            return deviceData;
        }
    }

    /// <summary>The copy that was last read from the cloud; null if there was none, or if it was unreadable.</summary>
    internal BasePlayerComponent? CloudData { get; set; }

    /// <summary>
    /// The raw document of <see cref="CloudData"/>. It is also set if the collection could not be read from it, and empty if
    /// it is no valid JSON.
    /// </summary>
    internal Document CloudDocument { get; private set; } = new Dictionary<string, object?>();

    /// <summary>Whether the cloud has a copy that cannot be read.</summary>
    internal bool IsCloudUnreadable { get; set; }

    /// <summary>Whether this device has something that only a later version of the game can read.</summary>
    internal bool NeedsNewerGame { get; private set; }

    /// <summary>Whether there are changes that are not written to this device yet.</summary>
    internal bool HasUnsavedChanges { get; set; }

    /// <summary>Whether there are changes that are not uploaded to the cloud yet.</summary>
    internal bool HasChangesForCloud { get; set; }

    /// <summary>Reads the copy on this device, but only the first time: later, the collection in memory is newer.</summary>
    /// <exception cref="IOException">The file exists but cannot be read now.</exception>
    /// <exception cref="UnauthorizedAccessException">The file exists but cannot be read now.</exception>
    internal void LoadOffline()
    {
        if (!isLoaded)
        {
            Load(collections.IsFromNewerVersion);
        }
    }

    /// <summary>Reads the copy in the cloud. Returns false if the cloud did not answer.</summary>
    internal async Task<bool> LoadOnline()
    {
        var answer = await Singleton.Of<FirebaseService>().GetDocument(CollectionName, collections.PlayerId).Get();
        if (answer.Answer == CloudAnswer.Failed)
        {
            Log.Error($"[LOAD FROM FIRESTORE] {CollectionName}: {answer.Error!.Message}");
            return false;
        }

        CloudData = null;
        IsCloudUnreadable = answer.Answer == CloudAnswer.Unreadable;
        if (answer.Answer == CloudAnswer.Found)
        {
            try
            {
                CloudData = Read(answer.Document);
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

    /// <summary>Replaces the collection and marks it for saving. Null deletes it.</summary>
    internal void Replace(BasePlayerComponent? data)
    {
        isLoaded = true;
        deviceData = data;
        SetOwner();
        HasUnsavedChanges = true;
        HasChangesForCloud = true;
        collections.ChangeCount++;
    }

    /// <summary>Sets the current player as the owner, also if another account saved the collection.</summary>
    internal void SetOwner() => deviceData?.PlayerId = collections.PlayerId;

    private protected abstract BasePlayerComponent Read(Document document);

    private void Load(bool isFromNewerVersion)
    {
        deviceData = Game.Current.Storage.Read<BasePlayerComponent>(CollectionName, Parse);
        isLoaded = true;
        SetOwner();

        // The changes just before the game last ended may not have reached the cloud.
        HasChangesForCloud = deviceData is not null;

        BasePlayerComponent Parse(byte[] content)
        {
            var document = DocumentJson.Read(content);
            try
            {
                return Read(document);
            }
            catch (Exception) when (isFromNewerVersion)
            {
                // The file is not damaged. Returning null keeps Storage from putting it aside.
                NeedsNewerGame = true;
                return null!;
            }
        }
    }
}
