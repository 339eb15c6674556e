namespace Skill;

/// <summary>Briars around the hero, with a bonus on the chance to dodge for a while.</summary>
public sealed class Skill104() : SkillBase(104)
{
    private EffectVisualHandle briars;

    public override void EnterStatus()
    {
        Object.Position = Owner.Object.Position;
        briars = ShowLoopingEffect("skills/skill_104_aura");
        base.EnterStatus();
        TriggerEffectForSelf();
    }

    protected override void UpdateStatus(float dt) => Object.Position = Owner.Object.Position;

    protected override void OnExit() => briars.Finish();
}
