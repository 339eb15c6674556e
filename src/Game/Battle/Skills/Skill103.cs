using Gameplay;

namespace Skill;

/// <summary>A sword falls on the target from the sky.</summary>
public sealed class Skill103() : SkillBase(103)
{
    private const float HEIGHT_GAP = 15;

    public override void EnterStatus()
    {
        base.EnterStatus();
        var enemy = Owner.CharacterBehaviour.Enemy ?? Owner;
        var target = enemy.HitPosition;
        GamePlayHelper.Shoot(
            "bullet_skill_103", LoadDamage(), target - new Vector2(0, HEIGHT_GAP), target, enemy.Object.Depth);
    }

    protected override bool IsReady() => EnemyInRange is not null;
}
