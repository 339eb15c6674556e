namespace Engine;

/// <summary>A running animation. The objects of this type are pooled, and have a new number for each use.</summary>
/// <remarks>
/// In each frame, Advance goes through the steps from the present one on. Those whose time has passed get their final
/// value, and the one after them a value in between. Repeated animations then start again, or go through the steps
/// backwards.
/// </remarks>
internal sealed class TweenRun(Clock clock)
{
    private readonly List<TweenStep> steps = [];
    private SceneObject? target;

    // When the present cycle began, and how long all steps take together.
    private double cycleStart;
    private double cycleLength;

    // The ActivationId of the object when the animation began to run.
    private long activationId;

    // The index of the present step, and the number of steps whose start value is known.
    private int stepIndex;
    private int capturedStepCount;
    private bool isRealTime;
    private bool isBackward;

    // Whether the present step has not been applied yet.
    private bool isNewStep;

    /// <summary>The number of the present use, or 0 while it is in the pool.</summary>
    public long UseNumber { get; private set; }

    public int CyclesLeft { get; set; }

    public bool IsPingPong { get; set; }

    public bool IsStopped { get; set; }

    /// <summary>Called when the animation has come to its end.</summary>
    public Action? Completed { get; set; }

    /// <summary>Called when the animation is over, also if it was stopped early.</summary>
    public Action? Ended { get; set; }

    private double Now => isRealTime ? clock.RealTime : clock.Time;

    public void Start(long number, SceneObject owner)
    {
        UseNumber = number;
        target = owner;
        isNewStep = true;
        SetClock(owner is Node);
    }

    public void SetClock(bool realTime)
    {
        isRealTime = realTime;
        cycleStart = Now;
    }

    public void Add(TweenStep step)
    {
        // A step with a start value of its own shows it at once, not a frame late.
        if (steps.Count == 0 && step.Set is not null)
        {
            step.Apply(target!, 0);
        }

        step.Start = cycleLength;
        cycleLength += step.Seconds;
        steps.Add(step);
    }

    /// <summary>Whether the animation is changing this property of an object now.</summary>
    public bool IsChanging(SceneObject candidate, TweenKind kind) =>
        target == candidate && !IsStopped && capturedStepCount > 0 && stepIndex < steps.Count && stepIndex >= 0 &&
        steps[stepIndex].Kind == kind;

    /// <summary>Applies the values of the present moment. Returns false when it is over.</summary>
    public bool Advance(Tweens tweens)
    {
        var owner = target!;
        if (activationId == 0)
        {
            activationId = owner.ActivationId;
            if (activationId == 0)
            {
                // The object is not active yet, and gets the final values at once.
                CyclesLeft = 0;
                cycleStart = double.NegativeInfinity;
            }
        }

        if (IsStopped || !owner.IsAlive || owner.ActivationId != activationId)
        {
            if (!IsStopped && owner is Node { IsAlive: true, ActivationId: 0 })
            {
                ApplyFinalValues(tweens);
            }

            return false;
        }

        while (true)
        {
            if (isBackward ? ApplyBackward(Now - cycleStart) : ApplyForward(Now - cycleStart, tweens))
            {
                return true;
            }

            if (CyclesLeft <= 0 || cycleLength <= 0)
            {
                Completed?.Invoke();
                return false;
            }

            CyclesLeft--;
            cycleStart += cycleLength;
            isNewStep = true;
            if (IsPingPong)
            {
                isBackward = !isBackward;
                stepIndex = isBackward ? steps.Count - 1 : 0;
            }
            else
            {
                ApplyBackward(double.PositiveInfinity);
                stepIndex = 0;
            }
        }
    }

    public void Clear()
    {
        UseNumber = 0;
        steps.Clear();
        target = null;
        cycleLength = activationId = stepIndex = capturedStepCount = CyclesLeft = 0;
        isBackward = IsPingPong = IsStopped = false;
        Completed = Ended = null;
    }

    // Sets the final values of a node that was switched off during the animation, or the first ones if it was to be
    // repeated or runs backwards.
    private void ApplyFinalValues(Tweens tweens)
    {
        if (CyclesLeft > 0 || isBackward)
        {
            ApplyBackward(double.PositiveInfinity);
        }
        else
        {
            ApplyForward(double.PositiveInfinity, tweens);
        }
    }

    // ApplyForward and ApplyBackward set the values at a time, which is counted from the start of the cycle. They
    // return whether the cycle still runs at that time.
    private bool ApplyForward(double time, Tweens tweens)
    {
        for (; stepIndex < steps.Count; stepIndex++)
        {
            var step = steps[stepIndex];
            if (isNewStep)
            {
                isNewStep = false;
                tweens.StopOthers(this, target!, step.Kind);
                if (stepIndex == capturedStepCount)
                {
                    step.CaptureStart(target!);
                    steps[stepIndex] = step;
                    capturedStepCount++;
                }
            }

            var elapsed = time - step.Start;
            if (elapsed < step.Seconds)
            {
                step.Apply(target!, (float)(elapsed / step.Seconds));
                return true;
            }

            step.Apply(target!, 1);
            isNewStep = true;
        }

        return false;
    }

    private bool ApplyBackward(double time)
    {
        for (stepIndex = Math.Min(stepIndex, steps.Count - 1); stepIndex >= 0; stepIndex--)
        {
            var step = steps[stepIndex];
            var remaining = cycleLength - time - step.Start;
            if (remaining > 0)
            {
                step.Apply(target!, (float)(remaining / step.Seconds));
                return true;
            }

            step.Apply(target!, 0);
        }

        return false;
    }
}
