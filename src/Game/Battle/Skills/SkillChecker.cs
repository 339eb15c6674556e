namespace Skill;

/// <summary>The cooldown of a skill. It begins when the cast is over.</summary>
public sealed class SkillChecker
{
    // A skill that has been ready for a second needs no cooldown any more. Its owner then drops this object.
    private const float MinRemainTime = -1;
    private readonly float cooldownTime;
    private readonly float activeTime;
    private float activeTimeLeft;

    /// <param name="cooldownTime">The seconds of the cooldown.</param>
    /// <param name="activeTime">The seconds of the cast, or -1 if it has no fixed duration.</param>
    public SkillChecker(float cooldownTime, float activeTime = -1)
    {
        this.cooldownTime = RemainTime = cooldownTime;
        this.activeTime = activeTimeLeft = activeTime;
    }

    /// <summary>Whether the cast is over and the cooldown counts down.</summary>
    public bool IsCoolingDown { get; set; }

    /// <summary>The remaining seconds of the cooldown; 0 or less once the skill is ready.</summary>
    public float RemainTime { get; set; }

    public bool IsReady => RemainTime <= 0;

    /// <summary>The remaining share of the cast, from 1 to 0.</summary>
    public float CastShareLeft => IsCoolingDown ? 0 : activeTime > 0 ? Math.Max(0, activeTimeLeft / activeTime) : 1;

    /// <summary>The remaining share of the cooldown, from 1 to 0; 0 during the cast.</summary>
    public float CooldownShareLeft => IsCoolingDown && cooldownTime > 0 ? Math.Clamp(RemainTime / cooldownTime, 0, 1) : 0;

    /// <summary>Advances the time. Returns false when this object is no longer needed.</summary>
    public bool TryAdvance(float dt)
    {
        if (!IsCoolingDown)
        {
            activeTimeLeft -= dt;
            return true;
        }

        RemainTime -= dt;
        return RemainTime >= MinRemainTime;
    }
}
