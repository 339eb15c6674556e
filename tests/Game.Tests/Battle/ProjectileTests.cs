using Character;
using Gameplay;

namespace Game.Tests.Battle;

public sealed class ProjectileTests
{
    // Each kind of trajectory with its value: gravity, height or angle.
    public static TheoryData<BulletPathType, float> Paths => new()
    {
        { BulletPathType.straight, 0 },
        { BulletPathType.thrown, 9.81f },
        { BulletPathType.arc, 2 },
        { BulletPathType.lob, 30 },
    };

    [Theory]
    [MemberData(nameof(Paths))]
    public void Every_trajectory_has_a_limited_duration(BulletPathType type, float value)
    {
        // To the same position, straight up, too high for a lob, far away, and exactly at the angle of the lob.
        foreach (var offset in (Vector2[])[default, new(0, -5), new(3, -9), new(-8, 1), new(3, -1.7320508f)])
        {
            var (seconds, gravity) = new BulletPath(type, value).GetFlight(offset, speed: 5);
            Assert.InRange(seconds, Clock.StepSeconds, 4);
            Assert.True(float.IsFinite(gravity));
        }
    }

    [Fact]
    public void An_arc_reaches_its_height_halfway()
    {
        var (seconds, gravity) = new BulletPath(BulletPathType.arc, 2).GetFlight(new Vector2(10, 0), speed: 5);
        Assert.Equal((2, 2), (seconds, gravity * seconds * seconds / 8));
    }

    [Fact]
    public void A_projectile_hits_once_even_if_it_starts_at_its_target()
    {
        using var arena = new Arena();
        var hero = arena.SpawnHero();
        hero.CharacterBehaviour.IsFightOver = true;
        var enemy = arena.SpawnEnemy(2, attack: 0);
        enemy.StopAction();
        var hits = 0;
        enemy.CharacterDamageBridge.OnTakenDamageAction += _ => hits++;
        arena.RunSeconds(1);
        foreach (var bullet in (string[])["bullet_hero_109", "bullet_skill_107", "bullet_skill_101"])
        {
            hits = 0;
            GamePlayHelper.Shoot(bullet, new DamageTransfer(BigNumber.One, false, hero, enemy), enemy.HitPosition);
            arena.RunSeconds(4);
            Assert.Equal(1, hits);
        }
    }
}
