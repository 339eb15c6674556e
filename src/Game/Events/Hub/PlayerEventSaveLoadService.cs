namespace Events;

/// <summary>Finds the player's saved data of an event by the type of the event.</summary>
/// <remarks>
/// The data of all events and other features is saved at the same time, so that a reward and what it cost are always
/// saved together.
/// </remarks>
public sealed class PlayerEventSaveLoadService
{
    private readonly PlayerSaveLoadService saves = Singleton.Of<PlayerSaveLoadService>();
    private readonly SavedCollections collections = Singleton.Of<SavedCollections>();

    /// <summary>Returns the service that saves the data of an event, or null if this data isn't of type T.</summary>
    public SaveLoadService<T>? Find<T>(EventType type)
        where T : BasePlayerComponent, new() =>
        collections.All.FirstOrDefault(collection => collection.CollectionName == $"player_{type}") as SaveLoadService<T>;

    /// <summary>Returns the player's data of an event, or null if there is none of type T.</summary>
    public T? GetSnapshot<T>(EventType type)
        where T : BasePlayerComponent, new() => Find<T>(type)?.SnapshotFromDevice;

    /// <summary>Replaces the player's data of an event.</summary>
    public void SaveData<T>(EventType type, T data)
        where T : BasePlayerComponent, new() => Find<T>(type)?.SaveData(data);

    /// <summary>Saves the data of an event at once if it has changed, and with it all other changes.</summary>
    public void ForceSave(EventType type, bool ignoreIsCheating)
    {
        if (collections.All.Any(collection => collection.CollectionName == $"player_{type}" && collection.HasUnsavedChanges))
        {
            saves.ForceSaveAll(ignoreIsCheating).Forget();
        }
    }
}
