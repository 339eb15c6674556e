namespace Skill;

/// <summary>The rest of a skill that was cast. It begins when the cast is over.</summary>
public sealed class SkillChecker
{
    // A skill that has been ready for a second needs no checker any more: it is dropped.
    private const float Forgotten = -1;
    private readonly float cooldownTime;
    private readonly float activeTime;
    private float activeLeft;

    /// <param name="cooldownTime">The seconds that it rests.</param>
    /// <param name="activeTime">The seconds that the cast lasts, or -1 if nobody knows.</param>
    public SkillChecker(float cooldownTime, float activeTime = -1)
    {
        this.cooldownTime = RemainTime = cooldownTime;
        this.activeTime = activeLeft = activeTime;
    }

    /// <summary>Whether the cast is over, and the rest has begun.</summary>
    public bool CanCount { get; set; }

    /// <summary>The seconds that are left of the rest; below 0 once it is ready.</summary>
    public float RemainTime { get; set; }

    public bool IsReady => RemainTime <= 0;

    /// <summary>How much of the cast is left, from 1 to 0.</summary>
    public float ActiveShare => CanCount ? 0 : activeTime > 0 ? Math.Max(0, activeLeft / activeTime) : 1;

    /// <summary>How much of the rest is left, from 1 to 0.</summary>
    public float RestShare => CanCount && cooldownTime > 0 ? Math.Clamp(RemainTime / cooldownTime, 0, 1) : 0;

    /// <summary>Lets time pass. False when there is nothing left to know about it.</summary>
    public bool Count(float dt)
    {
        if (!CanCount)
        {
            activeLeft -= dt;
            return true;
        }

        RemainTime -= dt;
        return RemainTime >= Forgotten;
    }
}
