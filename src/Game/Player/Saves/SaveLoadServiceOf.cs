using Document = System.Collections.Generic.IReadOnlyDictionary<string, object?>;

namespace PlayerData;

/// <inheritdoc/>
public sealed class SaveLoadService<T>(string collectionName) : SaveLoadService(collectionName)
    where T : BasePlayerComponent, new()
{
    /// <summary>What the player has, or none for a new one. The cloud's copy becomes it only when the player wants that.</summary>
    public T? SnapshotFromDevice => (T?)Device;

    /// <summary>What the cloud had when it was last asked.</summary>
    public T? SnapshotFromFirestore => (T?)Cloud;

    /// <summary>Hands over the living collection after a change. It is written soon, as it is then.</summary>
    public void SaveData(T data) => Change(data);

    private protected override BasePlayerComponent Read(Document document) => SavedFields.Read<T>(document);
}
