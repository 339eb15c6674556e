namespace Engine;

/// <summary>An animation as it runs. It serves again and again, each time under another number.</summary>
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

    /// <summary>0 while it rests.</summary>
    public long Number { get; private set; }

    public int TimesLeft { get; set; }

    public bool IsToAndFro { get; set; }

    public bool IsStopped { get; set; }

    /// <summary>Called when it has come to its end.</summary>
    public Action? Done { get; set; }

    /// <summary>Called when it is over, however that came.</summary>
    public Action? Over { get; set; }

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
        // What has a value to start from shows it at once, not a frame late.
        if (steps.Count == 0 && step.Set is not null)
        {
            step.Show(target!, 0);
        }

        step.Start = length;
        length += step.Seconds;
        steps.Add(step);
    }

    /// <summary>Whether it is moving something of an object right now.</summary>
    public bool Moves(SceneObject one, TweenKind kind) =>
        target == one && !IsStopped && caught > 0 && at < steps.Count && at >= 0 && steps[at].Kind == kind;

    /// <summary>Shows the present moment. False when it is over.</summary>
    public bool Advance(Tweens others)
    {
        var owner = target!;
        if (life == 0)
        {
            life = owner.Life;
            if (life == 0)
            {
                // The object is not shown yet: it takes the final values at once.
                TimesLeft = 0;
                began = double.NegativeInfinity;
            }
        }

        if (IsStopped || !owner.IsAlive || owner.Life != life)
        {
            if (!IsStopped && owner is Node { IsAlive: true, Life: 0 })
            {
                Settle(others);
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
                Done?.Invoke();
                return false;
            }

            TimesLeft--;
            began += length;
            isEntering = true;
            if (IsToAndFro)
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
        isBackward = IsToAndFro = IsStopped = false;
        Done = Over = null;
    }

    // A node that was switched off in the midst of it comes back as if it were over; one that goes to and fro, as before it.
    private void Settle(Tweens others)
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

    // Both tell whether the round still runs at this time, counted from its beginning.
    private bool GoOn(double time, Tweens others)
    {
        for (; at < steps.Count; at++)
        {
            var step = steps[at];
            if (isEntering)
            {
                isEntering = false;
                others.Yield(this, target!, step.Kind);
                if (at == caught)
                {
                    step.Catch(target!);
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
