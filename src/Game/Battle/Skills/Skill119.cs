using Gameplay;

namespace Skill;

/// <summary>An explosion in front of the hero, which shortens all cooldowns of the skill bar, including its own.</summary>
public sealed class Skill119 : SkillBase
{
    private const float HEIGHT_GAP = 2;
    private const double ExplosionDelay = 1;
    private readonly Action explode;

    public Skill119()
        : base(119) => explode = Explode;

    public override void EnterStatus()
    {
        Object.Position = Owner.CharacterBehaviour.PositionWithMaxAttackRange - new Vector2(0, HEIGHT_GAP);
        GamePlayHelper.ShowEffect("skills/skill_119_caster", Object.Position, Owner.Object.Depth, size: 1);
        base.EnterStatus();
        After(ExplosionDelay, explode);
    }

    protected override bool IsReady() => EnemyInRange is not null;

    private void Explode()
    {
        GamePlayHelper.CreateExplosion("blast_skill_119", LoadDamage(), Object.Position, Owner.Object.Depth);
        TriggerEffectForSelf();
    }
}
