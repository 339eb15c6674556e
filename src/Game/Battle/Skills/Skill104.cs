namespace Skill;

/// <summary>Briars grow around the hero, and many a blow gets caught in them.</summary>
public sealed class Skill104() : SkillBase(104)
{
    private LastingEffect briars;

    public override void EnterStatus()
    {
        Object.Position = Owner.Object.Position;
        briars = ShowLasting("skills/skill_104_aura");
        base.EnterStatus();
        TriggerEffectForSelf();
    }

    protected override void UpdateStatus(float dt) => Object.Position = Owner.Object.Position;

    protected override void OnExit() => briars.Finish();
}
