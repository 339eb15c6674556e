using Gameplay;

namespace Skill;

/// <summary>Lightning strikes the target four times. Without a target nearby, it strikes to the right.</summary>
public sealed class Skill106() : SkillBase(106)
{
    private const int TOTAL_STRIKE = 4;
    private const float Reach = 7.5f;
    private int strikeCount;

    private Character.CharacterBridge? NearbyEnemy => Owner.CharacterBehaviour.Enemy is { } enemy &&
        Vector2.Distance(enemy.Object.Position, Owner.Object.Position) < Reach ? enemy : null;

    public override void EnterStatus()
    {
        base.EnterStatus();
        strikeCount = 0;
    }

    protected override bool IsReady() => NearbyEnemy is not null;

    protected override void OnIntervalTrigger()
    {
        if (strikeCount == TOTAL_STRIKE)
        {
            ExitStatus();
            return;
        }

        strikeCount++;
        var enemy = NearbyEnemy;
        var position = enemy?.Object.Position ??
            Owner.Object.Position + new Vector2(Owner.CharacterBehaviour.AttackDistance, 0);
        GamePlayHelper.CreateExplosion("blast_skill_106", LoadDamage(target: null), position, (enemy ?? Owner).Object.Depth);
    }
}
