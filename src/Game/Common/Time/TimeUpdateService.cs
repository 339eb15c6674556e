using System.Collections.Concurrent;

namespace TimeManager;

/// <summary>
/// Calls its subscribers in regular ticks of game or real time. Publishes <see cref="NewDayMessage"/> when a new day
/// begins, and <see cref="ClockSetBackMessage"/> when the date goes back.
/// </summary>
/// <remarks>Registrations and removals take effect just before the next tick, also those made during a tick.</remarks>
public sealed class TimeUpdateService : Component, IUpdate
{
    private readonly ConcurrentQueue<(bool IsAdd, IUpdateRealTime Entry)> realTimeChanges = new();
    private readonly HashSet<IUpdateRealTime> realTimeListeners = [];
    private readonly ConcurrentQueue<(bool IsAdd, IUpdateInGameTime Entry)> inGameTimeChanges = new();
    private readonly HashSet<IUpdateInGameTime> inGameTimeListeners = [];
    private DateTime today = TimeService.TodayMidnight;
    private float secondsSinceTick;

    public void RegisterUpdateRealTime(IUpdateRealTime updateRealTime) =>
        realTimeChanges.Enqueue((true, updateRealTime));

    public void RemoveUpdateRealTime(IUpdateRealTime updateRealTime) =>
        realTimeChanges.Enqueue((false, updateRealTime));

    public void RegisterUpdateInGameTime(IUpdateInGameTime updateInGameTime) =>
        inGameTimeChanges.Enqueue((true, updateInGameTime));

    public void RemoveUpdateInGameTime(IUpdateInGameTime updateInGameTime) =>
        inGameTimeChanges.Enqueue((false, updateInGameTime));

    void IUpdate.Update()
    {
        // A tick runs one frame after it is due, and includes the time of that frame.
        var isDue = secondsSinceTick >= TimeConstant.TIME_STEP_IN_GAME;
        secondsSinceTick += Clock.Delta;
        if (!isDue)
        {
            return;
        }

        ApplyChanges(inGameTimeChanges, inGameTimeListeners);
        foreach (var listener in inGameTimeListeners)
        {
            try
            {
                listener.UpdateInGameTime(secondsSinceTick);
            }
            catch (Exception error)
            {
                Log.ErrorOnce($"The tick of {listener.GetType().Name} failed", error);
            }
        }

        secondsSinceTick = 0;
    }

    protected override void Started() => StartCoroutine(UpdateRealTime());

    private static void ApplyChanges<T>(ConcurrentQueue<(bool IsAdd, T Entry)> queue, HashSet<T> listeners)
    {
        while (queue.TryDequeue(out var action))
        {
            _ = action.IsAdd ? listeners.Add(action.Entry) : listeners.Remove(action.Entry);
        }
    }

    private void PublishDayChange()
    {
        var dayBefore = today;
        today = TimeService.TodayMidnight;
        if (dayBefore < today)
        {
            WorldMessenger.Pub(default(NewDayMessage));
        }
        else if (dayBefore > today)
        {
            WorldMessenger.Pub(default(ClockSetBackMessage));
        }
    }

    private IEnumerator<Wait> UpdateRealTime()
    {
        while (true)
        {
            yield return Wait.RealSeconds(TimeConstant.TIME_STEP_REAL_TIME);
            TimeService.CheckUpdateSyncTimeServer();
            PublishDayChange();

            ApplyChanges(realTimeChanges, realTimeListeners);
            foreach (var listener in realTimeListeners)
            {
                try
                {
                    listener.UpdateRealTime(TimeConstant.TIME_STEP_REAL_TIME);
                }
                catch (Exception error)
                {
                    Log.ErrorOnce($"The tick of {listener.GetType().Name} failed", error);
                }
            }
        }
    }
}
