
namespace Skill;

/// <summary>Summons a hornet above the hero, which shoots at the target.</summary>
public sealed class Skill101() : SkillBase(101)
{
    private static readonly Vector2 MuzzleOffset = new(0.7f, 0.35f);
    private Summon? hornet;

    // Farther up, the interface would cover the hornet.
    private static Vector2 OffsetFromHero => Board.IsRaised ? new Vector2(-1.6f, -3.1f) : new Vector2(-1, -3.8f);

    public override void EnterStatus()
    {
        StandBeside(OffsetFromHero);
        hornet = SpawnSummon("summon_skill_101_shooter");
        hornet.AttackHit = Shoot;
        base.EnterStatus();
    }

    protected override void SetInterval() => SetIntervalFromRate();

    protected override void UpdateStatus(float dt) => FollowBeside(OffsetFromHero, dt);

    protected override void OnIntervalTrigger()
    {
        if (EnemyInRange is not null)
        {
            hornet!.Attack();
        }
    }

    protected override void OnExit() => hornet!.Leave();

    private void Shoot()
    {
        if (EnemyInRange is { } enemy)
        {
            ShootAt(enemy, "bullet_skill_101", MuzzleOffset);
        }
    }
}
