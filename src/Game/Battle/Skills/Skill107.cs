using Gameplay;

namespace Skill;

/// <summary>An anvil falls on the target.</summary>
public sealed class Skill107() : SkillBase(107)
{
    private const float HEIGHT_GAP = 10;

    public override void EnterStatus()
    {
        var enemy = Owner.CharacterBehaviour.Enemy!;
        GamePlayHelper.Shoot(
            "bullet_skill_107", LoadDamage(), Owner.Object.Position - new Vector2(0, HEIGHT_GAP), enemy.Object.Position,
            enemy.Object.Depth);
        base.EnterStatus();
    }

    protected override bool IsReady() => EnemyInRange is not null;
}
