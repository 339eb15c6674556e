namespace Events;

/// <summary>The way to the saved collections of the events by their type.</summary>
/// <remarks>They lie among all others, so that what was won and what it cost are saved together.</remarks>
public sealed class PlayerEventSaveLoadService
{
    private readonly PlayerSaveLoadService saved = Singleton.Of<PlayerSaveLoadService>();
    private readonly SavedCollections collections = Singleton.Of<SavedCollections>();

    /// <summary>Where an event keeps its collection; none if it has none of this kind.</summary>
    public SaveLoadService<T>? Find<T>(EventType type)
        where T : BasePlayerComponent, new() =>
        collections.All.FirstOrDefault(collection => collection.CollectionName == $"player_{type}") as SaveLoadService<T>;

    /// <summary>What the player has in an event, or none.</summary>
    public T? GetSnapshot<T>(EventType type)
        where T : BasePlayerComponent, new() => Find<T>(type)?.SnapshotFromDevice;

    /// <summary>Lets an event go on with this collection.</summary>
    public void SaveData<T>(EventType type, T data)
        where T : BasePlayerComponent, new() => Find<T>(type)?.SaveData(data);

    /// <summary>Saves what an event has changed at once, with all that changed beside it.</summary>
    public void ForceSave(EventType type, bool ignoreIsCheating)
    {
        if (collections.All.Any(collection => collection.CollectionName == $"player_{type}" && collection.IsDeviceBehind))
        {
            saved.ForceSaveAll(ignoreIsCheating).Forget();
        }
    }
}
