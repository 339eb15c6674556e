namespace Engine;

/// <summary>
/// The running coroutines and timers of a scene. Each belongs to a behaviour, and ends when its object is switched off.
/// </summary>
/// <remarks>They are kept in slots, which are pooled. A slot has a new number for each use.</remarks>
internal sealed class Coroutines(Clock clock)
{
    private readonly List<Slot> usedSlots = [];
    private readonly List<Slot> dueSlots = [];
    private readonly Stack<Slot> unusedSlots = [];
    private long lastUseNumber;

    public Coroutine Start(Behaviour owner, IEnumerator<Wait> steps)
    {
        var slot = TakeSlot(owner);
        slot.Steps = steps;
        var routine = new Coroutine(slot);
        Advance(slot);
        return routine;
    }

    public Coroutine Start(Behaviour owner, Wait wait, Action callback)
    {
        var slot = TakeSlot(owner);
        slot.Callback = callback;
        Suspend(slot, wait);
        return new Coroutine(slot);
    }

    /// <summary>Ends all coroutines and timers of an object and its components.</summary>
    public void StopAll(SceneObject owner)
    {
        for (var i = 0; i < usedSlots.Count; i++)
        {
            if (usedSlots[i].Owner?.Object == owner)
            {
                usedSlots[i].End();
            }
        }
    }

    public void Stop(Behaviour owner)
    {
        for (var i = 0; i < usedSlots.Count; i++)
        {
            if (usedSlots[i].Owner == owner)
            {
                usedSlots[i].End();
            }
        }
    }

    /// <summary>
    /// Continues the coroutines whose wait ends in this phase of the frame. Those that have been due for the longest
    /// time come first. Waits for seconds end in the phase after the updates (<see cref="WaitKind.Frame"/>).
    /// </summary>
    public void Run(WaitKind phase)
    {
        foreach (var slot in usedSlots)
        {
            if (slot.Owner is not null && IsDue(slot, phase))
            {
                dueSlots.Add(slot);
            }
        }

        dueSlots.Sort(static (a, b) => a.Lateness == b.Lateness ? a.UseNumber.CompareTo(b.UseNumber) : b.Lateness.CompareTo(a.Lateness));
        foreach (var slot in dueSlots)
        {
            if (slot.Owner is not null)
            {
                Advance(slot);
            }
        }

        dueSlots.Clear();
        if (phase == WaitKind.FrameEnd)
        {
            RecycleEnded();
        }
    }

    private bool IsDue(Slot slot, WaitKind phase)
    {
        slot.Lateness = slot.Kind switch
        {
            WaitKind.Seconds => clock.Time - slot.DueTime,
            WaitKind.RealSeconds => clock.RealTime - slot.DueTime,
            _ => 0,
        };
        return slot.Kind switch
        {
            WaitKind.Seconds or WaitKind.RealSeconds => phase == WaitKind.Frame && slot.Lateness >= -1e-6,
            WaitKind.Frame => phase == WaitKind.Frame && clock.Frame > slot.StartFrame,
            _ => phase == slot.Kind,
        };
    }

    private Slot TakeSlot(Behaviour owner)
    {
        var slot = unusedSlots.Count > 0 ? unusedSlots.Pop() : new Slot();
        slot.UseNumber = ++lastUseNumber;
        slot.Owner = owner;
        usedSlots.Add(slot);
        return slot;
    }

    private void Suspend(Slot slot, Wait wait)
    {
        slot.Kind = wait.Kind;
        slot.StartFrame = clock.Frame;
        slot.DueTime = wait.Duration + (wait.Kind == WaitKind.RealSeconds ? clock.RealTime : clock.Time);
    }

    private void Advance(Slot slot)
    {
        var owner = slot.Owner!;
        try
        {
            if (slot.Callback is { } callback)
            {
                slot.End();
                callback();
                return;
            }

            slot.IsAdvancing = true;
            var hasMoreSteps = slot.Steps!.MoveNext();
            slot.IsAdvancing = false;
            if (slot.Owner is null)
            {
                slot.Release();
            }
            else if (hasMoreSteps)
            {
                Suspend(slot, slot.Steps.Current);
            }
            else
            {
                slot.End();
            }
        }
        catch (Exception error)
        {
            slot.IsAdvancing = false;
            slot.End();
            slot.Release();
            Log.ErrorOnce($"A coroutine of {owner.GetType().Name} failed", error);
        }
    }

    private void RecycleEnded()
    {
        var keptCount = 0;
        for (var i = 0; i < usedSlots.Count; i++)
        {
            var slot = usedSlots[i];
            if (slot.Owner is null)
            {
                unusedSlots.Push(slot);
            }
            else
            {
                usedSlots[keptCount++] = slot;
            }
        }

        usedSlots.RemoveRange(keptCount, usedSlots.Count - keptCount);
    }

    internal sealed class Slot
    {
        /// <summary>The number of the present use, or 0 if the slot is unused.</summary>
        public long UseNumber;
        public Behaviour? Owner;
        public IEnumerator<Wait>? Steps;
        public Action? Callback;
        public WaitKind Kind;

        /// <summary>The time at which a wait for seconds ends.</summary>
        public double DueTime;

        /// <summary>The seconds that have passed since <see cref="DueTime"/>.</summary>
        public double Lateness;

        /// <summary>The frame in which the wait began.</summary>
        public long StartFrame;
        public bool IsAdvancing;

        public void End()
        {
            UseNumber = 0;
            Owner = null;
            Callback = null;

            // A coroutine that stops itself is still running, and is released when it returns.
            if (!IsAdvancing)
            {
                Release();
            }
        }

        /// <summary>Disposes of the coroutine, which runs its finally blocks.</summary>
        public void Release()
        {
            if (Steps is { } steps)
            {
                Steps = null;
                Guard.Run(steps, static open => open.Dispose());
            }
        }
    }
}
