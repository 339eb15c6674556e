namespace Engine;

/// <summary>
/// One of the tracks of a figure: its present motion, the queue of the next ones, and the pose that it blends from.
/// </summary>
internal sealed class MotionTrack(Figure figure)
{
    private static readonly Motion Rest = new("", Motion.UsualMix);
    private readonly List<Waiting> queue = [];
    private float[] before = [];
    private bool mixes;
    private bool loops;
    private bool ended;
    private float time;
    private float played;
    private float rested;

    // The seconds that were left of the last step when the motion ended. If another one is played before the next step,
    // it gets them, so that no time is lost.
    private float left;
    private int nextEvent;
    private Action? onEnd;

    /// <summary>The number of the present run, or 0 for none.</summary>
    public long Number { get; private set; }

    public Motion? Motion { get; private set; }

    public MotionRun Play(Motion motion, bool loop)
    {
        queue.Clear();
        return Start(new Waiting(motion, loop, 0, figure.NextNumber(), null));
    }

    public MotionRun Queue(Motion motion, bool loop, float delay)
    {
        var next = new Waiting(motion, loop, delay, figure.NextNumber(), null);
        if (Motion is null)
        {
            return Start(next);
        }

        if (queue.Count == 0 && !ended)
        {
            rested = 0;
        }

        queue.Add(next);
        return new MotionRun(this, next.Number);
    }

    public void Clear(bool softly)
    {
        queue.Clear();
        if (softly && Motion is not null)
        {
            Start(new Waiting(Rest, false, 0, 0, null));
            return;
        }

        Motion = null;
        Number = 0;
        onEnd = null;
        mixes = false;
        left = 0;
    }

    public void OnEnd(long number, Action callback)
    {
        if (number == Number)
        {
            onEnd += ended ? null : callback;
            return;
        }

        for (var i = 0; i < queue.Count; i++)
        {
            if (queue[i].Number == number)
            {
                queue[i] = queue[i] with { OnEnd = queue[i].OnEnd + callback };
            }
        }
    }

    /// <summary>Lets time pass, and raises every event and end on the way in order.</summary>
    public void Advance(float seconds)
    {
        var step = seconds;
        seconds += ended ? 0 : left;
        left = 0;
        while (Motion is { } motion && figure.IsAdvancing)
        {
            var rate = figure.RateOf(motion);
            if (!(rate > 0))
            {
                return;
            }

            var target = ended ? queue.Count > 0 ? queue[0].Delay : float.PositiveInfinity
                : nextEvent < motion.Events.Length ? Math.Min(motion.Events[nextEvent].Time, motion.Length)
                : motion.Length;
            var distance = Math.Max(0, target - (ended ? rested : time));
            if (distance > seconds * rate)
            {
                Pass(seconds * rate);
                return;
            }

            Pass(distance);
            seconds = Math.Max(0, seconds - distance / rate);
            if (ended)
            {
                var next = queue[0];
                queue.RemoveAt(0);
                Start(next);
                continue;
            }

            time = target;
            var number = Number;
            if (nextEvent < motion.Events.Length)
            {
                figure.Raise(new MotionRun(this, number), motion.Events[nextEvent++].Name);
            }
            else
            {
                // At most one step: otherwise motions that are shorter than a step would gather ever more time.
                EndRound(motion, Math.Min(seconds, step));
            }

            // A listener has started another motion: that one begins now and advances from the next frame on.
            if (Number != number)
            {
                return;
            }
        }
    }

    /// <summary>Whether a hit falls in the next or fell in the last seconds, as given. Loops have no hits.</summary>
    public bool IsNearEvent(float before, float after)
    {
        foreach (var motionEvent in loops ? [] : Motion?.Events ?? [])
        {
            if (motionEvent.IsHit && time >= motionEvent.Time - before && time <= motionEvent.Time + after)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Writes the pose that this track shows, or will show in so many seconds.</summary>
    public void Write(Span<float> pose, float ahead = 0)
    {
        var moment = ended ? time : time + (ahead * figure.RateOf(Motion!));
        moment = loops && moment > Motion!.Length ? moment - Motion.Length : moment;
        Pose.SetToRest(pose);
        foreach (var curve in Motion!.Curves)
        {
            pose[curve.Part * Pose.Size + (int)curve.Channel] = curve.Keys.At(moment);
        }

        mixes &= played < Motion.Mix;
        if (mixes)
        {
            Pose.Mix(before, pose, Ease.Smooth.At(played / Motion.Mix));
        }
    }

    private MotionRun Start(Waiting next)
    {
        // A figure that was not shown yet has no pose to blend from.
        var mixesNow = next.Motion.Mix > 0 && figure.HasMotion;
        if (mixesNow)
        {
            SaveBlendPose();
        }

        mixes = mixesNow;
        Motion = next.Motion;
        Number = next.Number;
        loops = next.Loop;
        onEnd = next.OnEnd;
        ended = false;
        time = played = rested = 0;
        nextEvent = 0;
        var run = new MotionRun(this, Number);
        figure.RaiseStart(run);
        return run;
    }

    private void SaveBlendPose()
    {
        if (before.Length == 0)
        {
            before = new float[figure.PoseLength];
        }

        if (Motion is null)
        {
            Pose.SetToRest(before);
            return;
        }

        var pose = figure.Scratch;
        Write(pose);
        pose.CopyTo(before);
        Pose.Unwind(before);
    }

    private void Pass(float seconds)
    {
        played += seconds;
        if (ended)
        {
            rested += seconds;
        }
        else
        {
            time += seconds;
        }
    }

    private void EndRound(Motion motion, float spare)
    {
        if (!loops)
        {
            ended = true;
            rested = 0;
            left = spare;
            var callback = onEnd;
            onEnd = null;
            callback?.Invoke();
            return;
        }

        rested += motion.Length;
        if (queue.Count > 0 && queue[0].Delay <= rested)
        {
            ended = true;
            return;
        }

        time = 0;
        nextEvent = 0;
    }

    private readonly record struct Waiting(Motion Motion, bool Loop, float Delay, long Number, Action? OnEnd);
}
