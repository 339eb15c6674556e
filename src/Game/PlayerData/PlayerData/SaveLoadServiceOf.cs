using Document = System.Collections.Generic.IReadOnlyDictionary<string, object?>;

namespace PlayerData;

/// <inheritdoc/>
public sealed class SaveLoadService<T>(string collectionName) : SaveLoadService(collectionName)
    where T : BasePlayerComponent, new()
{
    public T? SnapshotFromDevice => (T?)Device;

    public T? SnapshotFromFirestore => (T?)Cloud;

    /// <summary>The saved copy, or none for a new player.</summary>
    public T? GetSnapshot() => SnapshotFromDevice ?? SnapshotFromFirestore;

    /// <summary>Hands over the living collection after a change. It is written soon, as it is then.</summary>
    public void SaveData(T data) => Change(data);

    private protected override BasePlayerComponent Read(Document document) => SavedFields.Read<T>(document);
}
