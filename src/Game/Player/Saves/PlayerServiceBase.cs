using PlayerData.Message;

namespace PlayerData;

/// <summary>The rules of a feature, with the one collection that they keep.</summary>
/// <remarks>
/// When the player has chosen between device and cloud, every service first takes its new collection, then works out
/// anew what follows from it, and only then does the rest of the game hear of the choice. What is paid and what it buys
/// belong into one call without an await between them: they are saved together.
/// </remarks>
public abstract class PlayerServiceBase<T>
    where T : BasePlayerComponent, new()
{
    private readonly SaveLoadService<T> saved;
    private T? unsaved;

    protected PlayerServiceBase(SaveLoadService<T> saved)
    {
        this.saved = saved;
        WorldMessenger.Sub<SelectSnapshotFinish>(() => unsaved = null, 99);
        WorldMessenger.Sub<SelectSnapshotFinish>(Derive, 98);
    }

    /// <summary>Where the collections of all features are kept.</summary>
    protected static PlayerSaveLoadService Saved => Singleton.Of<PlayerSaveLoadService>();

    /// <summary>What the player has. After each change call <see cref="SavePlayerCollection"/>.</summary>
    protected T Collection => saved.SnapshotFromDevice ?? (unsaved ??= CreatePlayerCollection());

    protected void SavePlayerCollection() => saved.SaveData(Collection);

    /// <summary>What a new player has.</summary>
    protected virtual T CreatePlayerCollection() => new();

    /// <summary>Works out what follows from the collection, such as effects and sums. The constructor calls it too.</summary>
    protected virtual void Derive()
    {
    }
}
