namespace PlayerData;

/// <summary>Keeps one collection of the player.</summary>
public sealed class SaveLoadService<T>
    where T : BasePlayerComponent
{
    private T? snapshot;

    /// <summary>The saved copy, or none for a new player.</summary>
    public T? GetSnapshot() => snapshot;

    /// <summary>Hands over the living collection after a change.</summary>
    public void SaveData(T data) => snapshot = data;
}
