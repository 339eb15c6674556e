namespace Engine;

/// <summary>
/// One of the tracks of a figure: its present motion, the queue of the next ones, and the pose from which it blends.
/// </summary>
/// <remarks>
/// A motion that has ended stays on the track, and keeps its last pose, until another one starts.
/// </remarks>
internal sealed class MotionTrack(Figure figure)
{
    private static readonly Motion EmptyMotion = new("", Motion.DefaultBlendSeconds);
    private readonly List<QueuedMotion> queue = [];

    // The pose at the start of the motion, from which it blends.
    private float[] startPose = [];
    private bool isBlending;
    private bool loops;
    private bool hasEnded;

    // The time in the present cycle of the motion, and the time since its start.
    private float cycleTime;
    private float timeSinceStart;

    // How long the next motion of the queue has been waiting, which starts after its delay.
    private float waitedTime;

    // The seconds that were left of the last step when the motion ended. If another one starts before the next step, it
    // gets them, so that no time is lost.
    private float unusedTime;
    private int nextEventIndex;
    private Action? onEnd;

    /// <summary>The number of the present run, or 0 for none.</summary>
    public long RunNumber { get; private set; }

    public Motion? Motion { get; private set; }

    public MotionRun Play(Motion motion, bool loop)
    {
        queue.Clear();
        return Start(new QueuedMotion(motion, loop, 0, figure.NextRunNumber(), null));
    }

    public MotionRun Queue(Motion motion, bool loop, float delay)
    {
        var queuedMotion = new QueuedMotion(motion, loop, delay, figure.NextRunNumber(), null);
        if (Motion is null)
        {
            return Start(queuedMotion);
        }

        if (queue.Count == 0 && !hasEnded)
        {
            waitedTime = 0;
        }

        queue.Add(queuedMotion);
        return new MotionRun(this, queuedMotion.Number);
    }

    /// <summary>Removes the motion and the queue: at once, or softly by blending out.</summary>
    public void Clear(bool softly)
    {
        queue.Clear();
        if (softly && Motion is not null)
        {
            Start(new QueuedMotion(EmptyMotion, false, 0, 0, null));
            return;
        }

        Motion = null;
        RunNumber = 0;
        onEnd = null;
        isBlending = false;
        unusedTime = 0;
    }

    public void OnEnd(long runNumber, Action callback)
    {
        if (runNumber == RunNumber)
        {
            onEnd += hasEnded ? null : callback;
            return;
        }

        for (var i = 0; i < queue.Count; i++)
        {
            if (queue[i].Number == runNumber)
            {
                queue[i] = queue[i] with { OnEnd = queue[i].OnEnd + callback };
            }
        }
    }

    /// <summary>
    /// Advances the motion, and raises its events and its end if they fall into this time, in order. Each pass of the loop
    /// goes on to the next event, the end of the cycle, or the start of the next motion.
    /// </summary>
    public void Advance(float seconds)
    {
        var stepSeconds = seconds;
        seconds += hasEnded ? 0 : unusedTime;
        unusedTime = 0;
        while (Motion is { } motion && figure.IsAdvancing)
        {
            var speed = figure.GetSpeed(motion);
            if (!(speed > 0))
            {
                return;
            }

            var nextMoment = hasEnded ? queue.Count > 0 ? queue[0].Delay : float.PositiveInfinity
                : nextEventIndex < motion.Events.Length ? Math.Min(motion.Events[nextEventIndex].Time, motion.Length)
                : motion.Length;
            var timeUntilNext = Math.Max(0, nextMoment - (hasEnded ? waitedTime : cycleTime));
            if (timeUntilNext > seconds * speed)
            {
                AdvanceTime(seconds * speed);
                return;
            }

            AdvanceTime(timeUntilNext);
            seconds = Math.Max(0, seconds - timeUntilNext / speed);
            if (hasEnded)
            {
                var queuedMotion = queue[0];
                queue.RemoveAt(0);
                Start(queuedMotion);
                continue;
            }

            cycleTime = nextMoment;
            var runNumber = RunNumber;
            if (nextEventIndex < motion.Events.Length)
            {
                figure.RaiseEvent(new MotionRun(this, runNumber), motion.Events[nextEventIndex++].Name);
            }
            else
            {
                // At most the seconds of this call are kept. Otherwise motions that are shorter than that would collect
                // ever more time.
                EndCycle(motion, Math.Min(seconds, stepSeconds));
            }

            // A listener has started another motion, which advances from the next frame on.
            if (RunNumber != runNumber)
            {
                return;
            }
        }
    }

    /// <summary>
    /// Whether a hit comes within <paramref name="secondsBefore"/>, or came within the last
    /// <paramref name="secondsAfter"/>. Loops have no hits.
    /// </summary>
    public bool IsNearHit(float secondsBefore, float secondsAfter)
    {
        foreach (var motionEvent in loops ? [] : Motion?.Events ?? [])
        {
            if (motionEvent.IsHit && cycleTime >= motionEvent.Time - secondsBefore && cycleTime <= motionEvent.Time + secondsAfter)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Writes the pose of this track.</summary>
    /// <param name="pose">The pose that is overwritten.</param>
    /// <param name="secondsAhead">By how many seconds the pose is ahead of the present moment.</param>
    public void Write(Span<float> pose, float secondsAhead = 0)
    {
        var shownTime = hasEnded ? cycleTime : cycleTime + (secondsAhead * figure.GetSpeed(Motion!));
        shownTime = loops && shownTime > Motion!.Length ? shownTime - Motion.Length : shownTime;
        Pose.SetToRest(pose);
        foreach (var curve in Motion!.Curves)
        {
            pose[curve.Part * Pose.ValuesPerPart + (int)curve.Channel] = curve.Keys.At(shownTime);
        }

        isBlending &= timeSinceStart < Motion.BlendSeconds;
        if (isBlending)
        {
            Pose.Blend(startPose, pose, Ease.Smooth.At(timeSinceStart / Motion.BlendSeconds));
        }
    }

    private MotionRun Start(QueuedMotion queuedMotion)
    {
        // A figure that was not shown yet has no pose from which to blend.
        var needsBlending = queuedMotion.Motion.BlendSeconds > 0 && figure.HasAnyMotion;
        if (needsBlending)
        {
            SaveBlendPose();
        }

        isBlending = needsBlending;
        Motion = queuedMotion.Motion;
        RunNumber = queuedMotion.Number;
        loops = queuedMotion.Loop;
        onEnd = queuedMotion.OnEnd;
        hasEnded = false;
        cycleTime = timeSinceStart = waitedTime = 0;
        nextEventIndex = 0;
        var run = new MotionRun(this, RunNumber);
        figure.RaiseStart(run);
        return run;
    }

    private void SaveBlendPose()
    {
        if (startPose.Length == 0)
        {
            startPose = new float[figure.PoseLength];
        }

        if (Motion is null)
        {
            Pose.SetToRest(startPose);
            return;
        }

        var pose = figure.ScratchPose;
        Write(pose);
        pose.CopyTo(startPose);
        Pose.NormalizeAngles(startPose);
    }

    private void AdvanceTime(float seconds)
    {
        timeSinceStart += seconds;
        if (hasEnded)
        {
            waitedTime += seconds;
        }
        else
        {
            cycleTime += seconds;
        }
    }

    private void EndCycle(Motion motion, float secondsLeft)
    {
        if (!loops)
        {
            hasEnded = true;
            waitedTime = 0;
            unusedTime = secondsLeft;
            var callback = onEnd;
            onEnd = null;
            callback?.Invoke();
            return;
        }

        waitedTime += motion.Length;
        if (queue.Count > 0 && queue[0].Delay <= waitedTime)
        {
            hasEnded = true;
            return;
        }

        cycleTime = 0;
        nextEventIndex = 0;
    }

    private readonly record struct QueuedMotion(Motion Motion, bool Loop, float Delay, long Number, Action? OnEnd);
}
