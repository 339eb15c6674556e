namespace Engine;

/// <summary>The state of a running animation. It is pooled, and gets another number for each use.</summary>
internal sealed class TweenRun(Clock clock)
{
    private readonly List<TweenStep> steps = [];
    private SceneObject? target;
    private double began;
    private double length;
    private long life;
    private int at;
    private int caught;
    private bool isRealTime;
    private bool isBackward;
    private bool isEntering;

    /// <summary>The number of its present use; 0 while it is in the pool.</summary>
    public long Number { get; private set; }

    public int TimesLeft { get; set; }

    public bool IsPingPong { get; set; }

    public bool IsStopped { get; set; }

    /// <summary>Called when the animation has come to its end.</summary>
    public Action? Completed { get; set; }

    /// <summary>Called when the animation is over, also if it was stopped early.</summary>
    public Action? Ended { get; set; }

    private double Now => isRealTime ? clock.RealTime : clock.Time;

    public void Start(long number, SceneObject owner)
    {
        Number = number;
        target = owner;
        isEntering = true;
        Begin(owner is Node);
    }

    public void Begin(bool realTime)
    {
        isRealTime = realTime;
        began = Now;
    }

    public void Add(TweenStep step)
    {
        // A step with a start value of its own shows it at once, not a frame late.
        if (steps.Count == 0 && step.Set is not null)
        {
            step.Show(target!, 0);
        }

        step.Start = length;
        length += step.Seconds;
        steps.Add(step);
    }

    /// <summary>Whether the animation is changing this property of an object right now.</summary>
    public bool Moves(SceneObject one, TweenKind kind) =>
        target == one && !IsStopped && caught > 0 && at < steps.Count && at >= 0 && steps[at].Kind == kind;

    /// <summary>Applies the values of the present moment. Returns false when it is over.</summary>
    public bool Advance(Tweens others)
    {
        var owner = target!;
        if (life == 0)
        {
            life = owner.ActivationId;
            if (life == 0)
            {
                // The object is not shown yet: it takes the final values at once.
                TimesLeft = 0;
                began = double.NegativeInfinity;
            }
        }

        if (IsStopped || !owner.IsAlive || owner.ActivationId != life)
        {
            if (!IsStopped && owner is Node { IsAlive: true, ActivationId: 0 })
            {
                ApplyFinalValues(others);
            }

            return false;
        }

        while (true)
        {
            if (isBackward ? GoBack(Now - began) : GoOn(Now - began, others))
            {
                return true;
            }

            if (TimesLeft <= 0 || length <= 0)
            {
                Completed?.Invoke();
                return false;
            }

            TimesLeft--;
            began += length;
            isEntering = true;
            if (IsPingPong)
            {
                isBackward = !isBackward;
                at = isBackward ? steps.Count - 1 : 0;
            }
            else
            {
                GoBack(double.PositiveInfinity);
                at = 0;
            }
        }
    }

    public void Clear()
    {
        Number = 0;
        steps.Clear();
        target = null;
        length = life = at = caught = TimesLeft = 0;
        isBackward = IsPingPong = IsStopped = false;
        Completed = Ended = null;
    }

    // A node that is switched off during an animation takes the final values, or the first ones if it was to be
    // repeated or runs backwards.
    private void ApplyFinalValues(Tweens others)
    {
        if (TimesLeft > 0 || isBackward)
        {
            GoBack(double.PositiveInfinity);
        }
        else
        {
            GoOn(double.PositiveInfinity, others);
        }
    }

    // GoOn and GoBack apply the values at a time, counted from the start of the cycle. They return whether it still
    // runs then.
    private bool GoOn(double time, Tweens others)
    {
        for (; at < steps.Count; at++)
        {
            var step = steps[at];
            if (isEntering)
            {
                isEntering = false;
                others.StopOthers(this, target!, step.Kind);
                if (at == caught)
                {
                    step.CaptureStart(target!);
                    steps[at] = step;
                    caught++;
                }
            }

            var passed = time - step.Start;
            if (passed < step.Seconds)
            {
                step.Show(target!, (float)(passed / step.Seconds));
                return true;
            }

            step.Show(target!, 1);
            isEntering = true;
        }

        return false;
    }

    private bool GoBack(double time)
    {
        for (at = Math.Min(at, steps.Count - 1); at >= 0; at--)
        {
            var step = steps[at];
            var left = length - time - step.Start;
            if (left > 0)
            {
                step.Show(target!, (float)(left / step.Seconds));
                return true;
            }

            step.Show(target!, 0);
        }

        return false;
    }
}
