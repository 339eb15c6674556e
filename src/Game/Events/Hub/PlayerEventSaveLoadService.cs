namespace Events;

/// <summary>Finds the saved collection of an event by its type.</summary>
/// <remarks>
/// These collections are saved with all others, so that a reward and what it cost are always saved together.
/// </remarks>
public sealed class PlayerEventSaveLoadService
{
    private readonly PlayerSaveLoadService saved = Singleton.Of<PlayerSaveLoadService>();
    private readonly SavedCollections collections = Singleton.Of<SavedCollections>();

    /// <summary>
    /// Returns the service that saves the collection of an event, or null if that isn't of this class.
    /// </summary>
    public SaveLoadService<T>? Find<T>(EventType type)
        where T : BasePlayerComponent, new() =>
        collections.All.FirstOrDefault(collection => collection.CollectionName == $"player_{type}") as SaveLoadService<T>;

    /// <summary>Returns the player's collection of an event, or null.</summary>
    public T? GetSnapshot<T>(EventType type)
        where T : BasePlayerComponent, new() => Find<T>(type)?.SnapshotFromDevice;

    /// <summary>Replaces the player's collection of an event.</summary>
    public void SaveData<T>(EventType type, T data)
        where T : BasePlayerComponent, new() => Find<T>(type)?.SaveData(data);

    /// <summary>Saves the changes of an event at once, and with them all other changes.</summary>
    public void ForceSave(EventType type, bool ignoreIsCheating)
    {
        if (collections.All.Any(collection => collection.CollectionName == $"player_{type}" && collection.IsDeviceBehind))
        {
            saved.ForceSaveAll(ignoreIsCheating).Forget();
        }
    }
}
