using Gameplay;

namespace Skill;

/// <summary>An explosion from the ground below the target.</summary>
public sealed class Skill115() : SkillBase(115)
{
    public override void EnterStatus()
    {
        var enemy = EnemyInRange;
        GamePlayHelper.CreateExplosion(
            "blast_skill_115", LoadDamage(),
            enemy?.Object.Position ?? Owner.CharacterBehaviour.PositionWithMaxAttackRange, (enemy ?? Owner).Object.Depth);
        base.EnterStatus();
    }

    protected override bool IsReady() => EnemyInRange is not null;
}
