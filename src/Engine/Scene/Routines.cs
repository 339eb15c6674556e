/*
 * Steps each routine's enumerator from one wait to the next, and calls delayed callbacks once.
 * Starting one puts a slot in the running list; Run, called with a phase, advances the slots whose
 * wait is over. Ending only clears a slot, which stays listed until the FrameEnd phase sweeps it
 * into the spares for reuse.
 */
namespace Engine;

/// <summary>The running routines and delays of a scene. Each belongs to a behaviour and ends with its object.</summary>
internal sealed class Routines(Clock clock)
{
    private readonly List<Slot> running = [];
    private readonly Stack<Slot> spare = [];
    private long lives;

    public Routine Start(Behaviour owner, IEnumerator<Wait> steps)
    {
        var slot = Take(owner);
        slot.Steps = steps;
        var routine = new Routine(slot);
        // The first step runs right here, so the routine may have ended before the caller gets its
        // handle.
        Advance(slot, routine);
        return routine;
    }

    public Routine Start(Behaviour owner, Wait wait, Action callback)
    {
        var slot = Take(owner);
        slot.Callback = callback;
        Rest(slot, wait);
        return new Routine(slot);
    }

    public void StopAll(SceneObject owner)
    {
        foreach (var slot in running)
        {
            if (slot.Owner?.Object == owner)
            {
                slot.End();
            }
        }
    }

    /// <summary>Runs those whose rest ends in this phase; timers belong to the phase after the updates.</summary>
    public void Run(WaitKind phase)
    {
        // Slots that are started during this pass land behind this count and wait for a later one.
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            var slot = running[i];
            if (slot.Owner is not null && IsDue(slot, phase))
            {
                Advance(slot, new Routine(slot));
            }
        }

        if (phase == WaitKind.FrameEnd)
        {
            Sweep();
        }
    }

    /// <summary>
    /// A wait of 0.5 seconds begun at time 2 is due at 2.5, less the tolerance for rounding. A
    /// Frame wait begun in frame 10 resumes in frame 11 at the earliest.
    /// </summary>
    private bool IsDue(Slot slot, WaitKind phase) => slot.Kind switch
    {
        WaitKind.Seconds => phase == WaitKind.Frame && clock.Time >= slot.Due - 1e-6,
        WaitKind.RealSeconds => phase == WaitKind.Frame && clock.RealTime >= slot.Due - 1e-6,
        WaitKind.Frame => phase == WaitKind.Frame && clock.Frame > slot.Since,
        _ => phase == slot.Kind,
    };

    private Slot Take(Behaviour owner)
    {
        var slot = spare.Count > 0 ? spare.Pop() : new Slot();
        // Counts from 1, so the 0 of an ended slot matches no handle, nor does a reused slot match
        // its old ones.
        slot.Life = ++lives;
        slot.Owner = owner;
        running.Add(slot);
        return slot;
    }

    private void Rest(Slot slot, Wait wait)
    {
        slot.Kind = wait.Kind;
        slot.Since = clock.Frame;
        slot.Due = wait.Length + (wait.Kind == WaitKind.RealSeconds ? clock.RealTime : clock.Time);
    }

    private void Advance(Slot slot, Routine routine)
    {
        try
        {
            if (slot.Callback is { } callback)
            {
                // Ended first, so that its handle no longer counts as running inside the callback.
                slot.End();
                callback();
            }
            else if (slot.Steps!.MoveNext())
            {
                // The step may have stopped its own routine, which sets Steps to null.
                if (routine.IsRunning)
                {
                    Rest(slot, slot.Steps.Current);
                }
            }
            else
            {
                routine.Stop();
            }
        }
        catch (Exception error)
        {
            routine.Stop();
            Log.Error("A routine failed", error);
        }
    }

    /// <summary>
    /// Closes the gaps in order: A, ended, C becomes A, C with kept at 2, and the leftover third
    /// entry is cut off.
    /// </summary>
    private void Sweep()
    {
        var kept = 0;
        for (var i = 0; i < running.Count; i++)
        {
            var slot = running[i];
            if (slot.Owner is null)
            {
                spare.Push(slot);
            }
            else
            {
                running[kept++] = slot;
            }
        }

        running.RemoveRange(kept, running.Count - kept);
    }

    internal sealed class Slot
    {
        public long Life;
        public Behaviour? Owner;
        public IEnumerator<Wait>? Steps;
        public Action? Callback;
        public WaitKind Kind;
        public double Due;
        public long Since;

        public void End()
        {
            Life = 0;
            Owner = null;
            Steps = null;
            Callback = null;
        }
    }
}
