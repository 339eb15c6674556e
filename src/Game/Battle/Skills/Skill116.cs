using Gameplay;

namespace Skill;

/// <summary>Summons a witch's hat above the enemies, which drops six projectiles.</summary>
public sealed class Skill116() : SkillBase(116)
{
    private const int BulletNumber = 6;
    private static readonly Vector2 MouthOffset = new(0, 0.75f);
    private int bulletCount;
    private Summon? hat;

    // Above the damage numbers, but below the status display at the upper edge of the window.
    private static float HeightGap => Board.IsRaised ? 3.3f : 4.5f;

    private Vector2 HatPosition => Owner.CharacterBehaviour.PositionWithMaxAttackRange - new Vector2(0, HeightGap);

    public override void EnterStatus()
    {
        bulletCount = 0;
        Object.Position = HatPosition;
        hat = SpawnSummon("summon_skill_116_shooter", size: 0.75f);
        hat.AttackHit = DropBullet;
        base.EnterStatus();
    }

    protected override void UpdateStatus(float dt) => Object.Follow(HatPosition, dt, FollowTime);

    protected override void OnIntervalTrigger()
    {
        if (EnemyInRange is { } enemy && !enemy.CharacterStatsBridge.IsDead())
        {
            hat!.Attack();
        }
    }

    protected override void OnExit() => hat!.Leave();

    private void DropBullet()
    {
        if (EnemyInRange is not { } enemy)
        {
            return;
        }

        var from = Object.Position + MouthOffset;
        GamePlayHelper.ShowEffect("skills/skill_116_muzzle", from, Object.Depth, size: 0.8f);
        GamePlayHelper.Shoot("bullet_skill_116", LoadDamage(), from, enemy.HitPosition, enemy.Object.Depth);
        if (++bulletCount == BulletNumber)
        {
            ExitStatus();
        }
    }
}
