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
        WorldMessenger.Sub<SelectSnapshotFinish>(() => unsaved = null, Turn.Data);
        WorldMessenger.Sub<SelectSnapshotFinish>(Derive, Turn.Derived);
    }

    /// <summary>Where the collections of all features are kept.</summary>
    protected static PlayerSaveLoadService Saved => Singleton.Of<PlayerSaveLoadService>();

    /// <summary>What the player has. After each change call <see cref="SavePlayerCollection"/>.</summary>
    protected T Collection => saved.SnapshotFromDevice ?? (unsaved ??= CreatePlayerCollection());

    protected void SavePlayerCollection() => saved.SaveData(Collection);

    /// <summary>Goes on with another collection in place of the present one.</summary>
    protected void ChangeTo(T collection) => saved.SaveData(collection);

    /// <summary>
    /// Lets something begin anew each day: at once if a midnight has passed since it last did, when another save was
    /// chosen, and at midnight. Then the collection is saved. The constructor calls this last.
    /// </summary>
    /// <param name="stamp">Which days have begun, as the collection keeps it.</param>
    /// <param name="begin">Begins a new day.</param>
    /// <remarks>
    /// <code>EachDay(static mine => mine.TimeRefresh, static mine => mine.Ads.Reset());</code>
    /// </remarks>
    protected void EachDay(Func<T, DayStamp> stamp, Action<T> begin) => Each(1, stamp, begin);

    /// <summary>Like <see cref="EachDay"/>, each time when seven midnights have passed, on whatever day of the week.</summary>
    /// <inheritdoc cref="EachDay"/>
    protected void EachWeek(Func<T, DayStamp> stamp, Action<T> begin) => Each(7, stamp, begin);

    /// <summary>
    /// Lets something last as long as it should, even if it was begun by a clock that was ahead, and saves what that changes.
    /// The constructor calls this.
    /// </summary>
    /// <remarks>
    /// <code>KeepGoing(static member => member.Days);</code>
    /// </remarks>
    protected void KeepGoing(Func<T, ILasting> time) => Always(() =>
    {
        if (time(Collection).GoOn())
        {
            SavePlayerCollection();
        }
    });

    /// <summary>The answer to an action: success, or why it was refused.</summary>
    protected static ResultCode Code(int code) => new ResultCode().WithLogicCode(code);

    /// <summary>What a new player has.</summary>
    protected virtual T CreatePlayerCollection() => new();

    /// <summary>Works out what follows from the collection, such as effects and sums. The constructor calls it too.</summary>
    protected virtual void Derive()
    {
    }

    private static void Always(Action check)
    {
        check();
        WorldMessenger.Sub<SelectSnapshotFinish>(check, Turn.Derived);
        WorldMessenger.Sub<NewDayMessage>(check, Turn.Data);
        WorldMessenger.Sub<ClockSetBackMessage>(check, Turn.Data);
    }

    private void Each(int days, Func<T, DayStamp> stamp, Action<T> begin) => Always(() =>
    {
        var day = stamp(Collection);
        var since = day.Since;
        if (day.TryBegin(days))
        {
            begin(Collection);
        }

        if (day.Since != since)
        {
            SavePlayerCollection();
        }
    });
}
