using System.Collections.Concurrent;
using Engine;

namespace TimeManager;

/// <summary>Gives the ticks by which everything counts that is not a battle.</summary>
public sealed class TimeUpdateService : Component
{
    private readonly ConcurrentQueue<(bool IsAdd, IUpdateRealTime Entry)> actionQueueRealTime = new();
    private readonly HashSet<IUpdateRealTime> realTimeUpdates = [];

    /// <summary>Adds a listener from the next tick on.</summary>
    public void RegisterUpdateRealTime(IUpdateRealTime updateRealTime) =>
        actionQueueRealTime.Enqueue((true, updateRealTime));

    /// <summary>Takes a listener out before the next tick.</summary>
    public void RemoveUpdateRealTime(IUpdateRealTime updateRealTime) =>
        actionQueueRealTime.Enqueue((false, updateRealTime));

    protected override void Started() => StartRoutine(UpdateRealTime());

    private IEnumerator<Wait> UpdateRealTime()
    {
        while (true)
        {
            yield return Wait.RealSeconds(TimeConstant.TIME_STEP_REAL_TIME);
            while (actionQueueRealTime.TryDequeue(out var action))
            {
                _ = action.IsAdd ? realTimeUpdates.Add(action.Entry) : realTimeUpdates.Remove(action.Entry);
            }

            foreach (var listener in realTimeUpdates)
            {
                try
                {
                    listener.UpdateRealTime(TimeConstant.TIME_STEP_REAL_TIME);
                }
                catch (Exception error)
                {
                    Log.Error($"The tick of {listener.GetType().Name} failed", error);
                }
            }
        }
    }
}
