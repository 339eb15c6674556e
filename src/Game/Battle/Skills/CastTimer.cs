namespace Skill;

/// <summary>The timer of one cast of a skill: its duration and its intervals.</summary>
internal struct CastTimer
{
    private bool isEndless;

    /// <summary>The remaining seconds. Meaningless for skills without a fixed duration.</summary>
    public float Duration { get; private set; }

    /// <summary>The seconds until the next interval.</summary>
    public float IntervalDuration { get; set; }

    public readonly bool IsOver => !isEndless && Duration <= 0;

    /// <summary>Starts the timer. The interval keeps its old value.</summary>
    public void Begin(SkillEffectDataMessage data) => (Duration, isEndless) = (data.SkillDuration, data.HasNoFixedDuration);

    public void Advance(float dt) => Duration -= dt;

    /// <summary>Returns whether the current interval is over. If it isn't, advances its time.</summary>
    public bool AdvanceInterval(float dt)
    {
        if (IntervalDuration <= 0)
        {
            return true;
        }

        IntervalDuration -= dt;
        return false;
    }
}
