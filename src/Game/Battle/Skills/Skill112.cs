using Gameplay;

namespace Skill;

/// <summary>Throws a bomb at the target.</summary>
public sealed class Skill112() : SkillBase(112)
{
    public override void EnterStatus()
    {
        base.EnterStatus();
        var enemy = Owner.CharacterBehaviour.Enemy;
        GamePlayHelper.Shoot(
            "bullet_skill_112", LoadDamage(), Owner.HitPosition,
            enemy?.HitPosition ?? Owner.CharacterBehaviour.PositionWithMaxAttackRange, (enemy ?? Owner).Object.Depth);
    }

    protected override bool IsReady() => EnemyInRange is not null;
}
