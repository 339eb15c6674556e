using PlayerData.Message;

namespace PlayerData;

/// <summary>The base class of the features' services, which hold the rules. Each has one saved collection.</summary>
/// <remarks>
/// When the player has chosen between the data of this device and the cloud, all services first take their new
/// collection, then run <see cref="UpdateDerivedValues"/>, and only then are other subscribers called.
/// Take a payment and grant what it buys without an await in between, so that both are saved together.
/// </remarks>
public abstract class PlayerServiceBase<T>
    where T : BasePlayerComponent, new()
{
    private readonly SaveLoadService<T> saver;
    private T? newCollection;

    protected PlayerServiceBase(SaveLoadService<T> saver)
    {
        this.saver = saver;
        WorldMessenger.Sub<SelectSnapshotFinish>(() => newCollection = null, SubscriberPriority.NewData);
        WorldMessenger.Sub<SelectSnapshotFinish>(UpdateDerivedValues, SubscriberPriority.DerivedValues);
    }

    /// <summary>Loads and saves the collections of all features.</summary>
    protected static PlayerSaveLoadService Saved => Singleton.Of<PlayerSaveLoadService>();

    /// <summary>
    /// The player's saved data of this feature. After each change call <see cref="SavePlayerCollection"/>.
    /// </summary>
    protected T Collection => saver.SnapshotFromDevice ?? (newCollection ??= CreatePlayerCollection());

    /// <summary>Marks the collection as changed. It is written within seconds, together with all other changes.</summary>
    protected void SavePlayerCollection() => saver.SaveData(Collection);

    /// <summary>Replaces the collection by another one, and marks it as changed.</summary>
    protected void ReplaceCollection(T collection) => saver.SaveData(collection);

    /// <summary>
    /// Registers a reset that runs once a day: at midnight, or at once if a midnight has passed since the last reset. This
    /// is also checked after the player has chosen another save. Call this at the end of the constructor.
    /// </summary>
    /// <param name="getDayStamp">The date of the last reset, which the collection keeps.</param>
    /// <param name="reset">The reset. The collection is marked as changed afterwards.</param>
    /// <remarks>
    /// <code>ResetDaily(static mine => mine.TimeRefresh, static mine => mine.Ads.Reset());</code>
    /// </remarks>
    protected void ResetDaily(Func<T, DayStamp> getDayStamp, Action<T> reset) => ResetEvery(1, getDayStamp, reset);

    /// <summary>
    /// Like <see cref="ResetDaily"/>, but seven midnights after the last reset, whatever day of the week that is.
    /// </summary>
    /// <inheritdoc cref="ResetDaily"/>
    protected void ResetWeekly(Func<T, DayStamp> getDayStamp, Action<T> reset) => ResetEvery(7, getDayStamp, reset);

    /// <summary>
    /// Corrects a period that began while the clock was ahead, so that it lasts as long as it should. This is checked at
    /// once, on each new day, when the clock is set back, and after the player has chosen another save. Call this in the
    /// constructor.
    /// </summary>
    /// <remarks>
    /// <code>CorrectClockErrors(static member => member.Days);</code>
    /// </remarks>
    protected void CorrectClockErrors(Func<T, ITimeLimited> getPeriod) => CheckOnDayChange(() =>
    {
        if (getPeriod(Collection).TryCorrectStart())
        {
            SavePlayerCollection();
        }
    });

    /// <summary>Returns the result of an action: success, or the reason why it was refused.</summary>
    protected static ResultCode MakeResult(int code) => new ResultCode().WithLogicCode(code);

    /// <summary>Creates the collection of a new player.</summary>
    protected virtual T CreatePlayerCollection() => new();

    /// <summary>
    /// Computes values that depend on the collection, such as effects and sums, after the player has chosen another save.
    /// A service that needs them from the start also calls this in its constructor.
    /// </summary>
    protected virtual void UpdateDerivedValues()
    {
    }

    private static void CheckOnDayChange(Action check)
    {
        check();
        WorldMessenger.Sub<SelectSnapshotFinish>(check, SubscriberPriority.DerivedValues);
        WorldMessenger.Sub<NewDayMessage>(check, SubscriberPriority.NewData);
        WorldMessenger.Sub<ClockSetBackMessage>(check, SubscriberPriority.NewData);
    }

    private void ResetEvery(int days, Func<T, DayStamp> getDayStamp, Action<T> reset) => CheckOnDayChange(() =>
    {
        var dayStamp = getDayStamp(Collection);
        var previousStart = dayStamp.Start;
        if (dayStamp.TryBeginPeriod(days))
        {
            reset(Collection);
        }

        if (dayStamp.Start != previousStart)
        {
            SavePlayerCollection();
        }
    });
}
