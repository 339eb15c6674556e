using PlayerData.Message;

namespace PlayerData;

/// <summary>The base class of the features' services, which hold the rules. Each has one saved collection.</summary>
/// <remarks>
/// When the player has chosen between the data of this device and the cloud, all services first take their new
/// collection, then run <see cref="UpdateDerivedValues"/>, and only then does the rest of the game hear of the choice.
/// A payment and what it buys belong into one call without an await between them, so that they are saved together.
/// </remarks>
public abstract class PlayerServiceBase<T>
    where T : BasePlayerComponent, new()
{
    private readonly SaveLoadService<T> saved;
    private T? unsaved;

    protected PlayerServiceBase(SaveLoadService<T> saved)
    {
        this.saved = saved;
        WorldMessenger.Sub<SelectSnapshotFinish>(() => unsaved = null, SubscriberPriority.Data);
        WorldMessenger.Sub<SelectSnapshotFinish>(UpdateDerivedValues, SubscriberPriority.Derived);
    }

    /// <summary>Where the collections of all features are kept.</summary>
    protected static PlayerSaveLoadService Saved => Singleton.Of<PlayerSaveLoadService>();

    /// <summary>The player's data. After each change call <see cref="SavePlayerCollection"/>.</summary>
    protected T Collection => saved.SnapshotFromDevice ?? (unsaved ??= CreatePlayerCollection());

    protected void SavePlayerCollection() => saved.SaveData(Collection);

    /// <summary>Replaces the collection by another one.</summary>
    protected void ReplaceCollection(T collection) => saved.SaveData(collection);

    /// <summary>
    /// Registers a reset that runs once a day: at midnight, or now if a midnight has passed since the last one, also
    /// after another save was chosen. The collection is saved afterwards. Call this at the end of the constructor.
    /// </summary>
    /// <param name="stamp">The date of the last reset, which the collection keeps.</param>
    /// <param name="begin">The reset.</param>
    /// <remarks>
    /// <code>ResetDaily(static mine => mine.TimeRefresh, static mine => mine.Ads.Reset());</code>
    /// </remarks>
    protected void ResetDaily(Func<T, DayStamp> stamp, Action<T> begin) => ResetEvery(1, stamp, begin);

    /// <summary>
    /// Like <see cref="ResetDaily"/>, but once seven midnights have passed, on whatever day of the week.
    /// </summary>
    /// <inheritdoc cref="ResetDaily"/>
    protected void ResetWeekly(Func<T, DayStamp> stamp, Action<T> begin) => ResetEvery(7, stamp, begin);

    /// <summary>
    /// Corrects a period that began while the clock was ahead, so that it lasts as long as it should, and saves the
    /// change. Checked now, on each new day, when the clock is set back and after another save was chosen. Call this in
    /// the constructor.
    /// </summary>
    /// <remarks>
    /// <code>CorrectClockErrors(static member => member.Days);</code>
    /// </remarks>
    protected void CorrectClockErrors(Func<T, ITimeLimited> time) => CheckOnDayChange(() =>
    {
        if (time(Collection).CorrectStart())
        {
            SavePlayerCollection();
        }
    });

    /// <summary>Returns the result of an action: success, or the reason why it was refused.</summary>
    protected static ResultCode Code(int code) => new ResultCode().WithLogicCode(code);

    /// <summary>Creates the collection of a new player.</summary>
    protected virtual T CreatePlayerCollection() => new();

    /// <summary>
    /// Works out values that depend on the collection, such as effects and sums. Constructors call it, too.
    /// </summary>
    protected virtual void UpdateDerivedValues()
    {
    }

    private static void CheckOnDayChange(Action check)
    {
        check();
        WorldMessenger.Sub<SelectSnapshotFinish>(check, SubscriberPriority.Derived);
        WorldMessenger.Sub<NewDayMessage>(check, SubscriberPriority.Data);
        WorldMessenger.Sub<ClockSetBackMessage>(check, SubscriberPriority.Data);
    }

    private void ResetEvery(int days, Func<T, DayStamp> stamp, Action<T> begin) => CheckOnDayChange(() =>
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
