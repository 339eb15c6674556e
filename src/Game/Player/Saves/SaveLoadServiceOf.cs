using Document = System.Collections.Generic.IReadOnlyDictionary<string, object?>;

namespace PlayerData;

/// <inheritdoc/>
public sealed class SaveLoadService<T>(string collectionName) : SaveLoadService(collectionName)
    where T : BasePlayerComponent, new()
{
    /// <summary>
    /// The player's collection; null for a new player. The cloud's copy replaces it only if the player chooses that.
    /// </summary>
    public T? SnapshotFromDevice => (T?)Device;

    /// <summary>The copy in the cloud when it was last read.</summary>
    public T? SnapshotFromFirestore => (T?)Cloud;

    /// <summary>Sets the collection, and marks it as changed. It is saved soon, as it is then.</summary>
    public void SaveData(T data) => Replace(data);

    private protected override BasePlayerComponent Read(Document document) => SavedFields.Read<T>(document);
}
