using Document = System.Collections.Generic.IReadOnlyDictionary<string, object?>;

namespace PlayerData;

/// <inheritdoc/>
public sealed class SaveLoadService<T>(string collectionName) : SaveLoadService(collectionName)
    where T : BasePlayerComponent, new()
{
    /// <summary>
    /// The player's saved data of this feature, which the game works with; null if there is none yet.
    /// </summary>
    public T? SnapshotFromDevice => (T?)DeviceData;

    /// <summary>The copy in the cloud when it was last read; null if there was none, or if it was unreadable.</summary>
    public T? SnapshotFromFirestore => (T?)CloudData;

    /// <summary>
    /// Sets the collection, and marks it as changed. It is written within seconds, with all changes made until then.
    /// </summary>
    public void SaveData(T data) => Replace(data);

    private protected override BasePlayerComponent Read(Document document) => SavedFields.Read<T>(document);
}
