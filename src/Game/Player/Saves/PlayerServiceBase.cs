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

    /// <summary>Goes on with another collection in place of the present one.</summary>
    protected void ChangeTo(T collection) => saved.SaveData(collection);

    /// <summary>
    /// Lets something begin anew each day: at once if a midnight has passed since it last did, when another save was
    /// chosen, and at midnight. Then the collection is saved. The constructor calls this last.
    /// </summary>
    /// <param name="get">The midnight with which the present day began, as the collection keeps it.</param>
    /// <param name="set">Keeps another one.</param>
    /// <param name="begin">Begins a new day.</param>
    /// <remarks>
    /// <code>
    /// EachDay(static mine => mine.TimeRefresh, static (mine, day) => mine.TimeRefresh = day, static mine => mine.Ads.Reset());
    /// </code>
    /// A clock that was ahead costs nobody a day: what it stamped counts as made today.
    /// </remarks>
    protected void EachDay(Func<T, DateTime> get, Action<T, DateTime> set, Action<T> begin) => Each(1, get, set, begin);

    /// <summary>Like <see cref="EachDay"/>, each time when seven midnights have passed, on whatever day of the week.</summary>
    /// <inheritdoc cref="EachDay"/>
    protected void EachWeek(Func<T, DateTime> get, Action<T, DateTime> set, Action<T> begin) => Each(7, get, set, begin);

    /// <summary>The answer to an action: success, or why it was refused.</summary>
    protected static ResultCode Code(int code) => new ResultCode().WithLogicCode(code);

    /// <summary>What a new player has.</summary>
    protected virtual T CreatePlayerCollection() => new();

    /// <summary>Works out what follows from the collection, such as effects and sums. The constructor calls it too.</summary>
    protected virtual void Derive()
    {
    }

    private void Each(int days, Func<T, DateTime> get, Action<T, DateTime> set, Action<T> begin)
    {
        Check();
        WorldMessenger.Sub<SelectSnapshotFinish>(Check, 98);
        WorldMessenger.Sub<NewDayMessage>(Check, 99);
        WorldMessenger.Sub<ClockSetBackMessage>(Check, 99);

        void Check()
        {
            var today = TimeService.TodayMidnight;
            var since = get(Collection).Date;
            var isOver = (today - since).TotalDays >= days;
            if (isOver || since > today)
            {
                set(Collection, today);
                if (isOver)
                {
                    begin(Collection);
                }

                SavePlayerCollection();
            }
        }
    }
}
