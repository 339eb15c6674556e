using System.Collections.Concurrent;

namespace TimeManager;

/// <summary>Calls its subscribers in regular ticks of game or real time, and publishes when a new day begins.</summary>
/// <remarks>Registrations and removals take effect just before the next tick, also those made during a tick.</remarks>
public sealed class TimeUpdateService : Component, IUpdate
{
    private readonly ConcurrentQueue<(bool IsAdd, IUpdateRealTime Entry)> actionQueueRealTime = new();
    private readonly HashSet<IUpdateRealTime> realTimeUpdates = [];
    private readonly ConcurrentQueue<(bool IsAdd, IUpdateInGameTime Entry)> actionQueueInGameTime = new();
    private readonly HashSet<IUpdateInGameTime> inGameTimeUpdates = [];
    private DateTime today = TimeService.TodayMidnight;
    private float deltaTime;

    public void RegisterUpdateRealTime(IUpdateRealTime updateRealTime) =>
        actionQueueRealTime.Enqueue((true, updateRealTime));

    public void RemoveUpdateRealTime(IUpdateRealTime updateRealTime) =>
        actionQueueRealTime.Enqueue((false, updateRealTime));

    public void RegisterUpdateInGameTime(IUpdateInGameTime updateInGameTime) =>
        actionQueueInGameTime.Enqueue((true, updateInGameTime));

    public void RemoveUpdateInGameTime(IUpdateInGameTime updateInGameTime) =>
        actionQueueInGameTime.Enqueue((false, updateInGameTime));

    void IUpdate.Update()
    {
        // A tick runs one frame after it is due, and includes the time of that frame.
        var isDue = deltaTime >= TimeConstant.TIME_STEP_IN_GAME;
        deltaTime += Clock.Delta;
        if (!isDue)
        {
            return;
        }

        ApplyChanges(actionQueueInGameTime, inGameTimeUpdates);
        foreach (var listener in inGameTimeUpdates)
        {
            try
            {
                listener.UpdateInGameTime(deltaTime);
            }
            catch (Exception error)
            {
                Log.ErrorOnce($"The tick of {listener.GetType().Name} failed", error);
            }
        }

        deltaTime = 0;
    }

    protected override void Started() => StartCoroutine(UpdateRealTime());

    private static void ApplyChanges<T>(ConcurrentQueue<(bool IsAdd, T Entry)> queue, HashSet<T> listeners)
    {
        while (queue.TryDequeue(out var action))
        {
            _ = action.IsAdd ? listeners.Add(action.Entry) : listeners.Remove(action.Entry);
        }
    }

    private void CheckDay()
    {
        var before = today;
        today = TimeService.TodayMidnight;
        if (before < today)
        {
            WorldMessenger.Pub(default(NewDayMessage));
        }
        else if (before > today)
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
            CheckDay();

            ApplyChanges(actionQueueRealTime, realTimeUpdates);
            foreach (var listener in realTimeUpdates)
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
