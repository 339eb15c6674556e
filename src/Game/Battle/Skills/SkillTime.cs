namespace Skill;

/// <summary>The course of one cast: how long it lasts, and when it works again.</summary>
internal struct SkillTime
{
    private bool isEndless;

    /// <summary>The seconds that are left, unless it ends by itself.</summary>
    public float Duration { get; private set; }

    /// <summary>The seconds until it works again.</summary>
    public float IntervalDuration { get; set; }

    public readonly bool IsOver => !isEndless && Duration <= 0;

    /// <summary>Begins a cast. When it works the next time is left as it was.</summary>
    public void Begin(SkillEffectDataMessage data) => (Duration, isEndless) = (data.SkillDuration, data.IsEndless);

    public void Pass(float dt) => Duration -= dt;

    /// <summary>Whether it works in this step. If not, it comes nearer.</summary>
    public bool IsDue(float dt)
    {
        if (IntervalDuration <= 0)
        {
            return true;
        }

        IntervalDuration -= dt;
        return false;
    }
}
