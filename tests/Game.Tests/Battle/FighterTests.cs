/*
 * Plays short fights in an Arena and checks how fighters choose targets, attack, take damage, die
 * and come back. The constructor spawns the default hero, and xUnit builds a new instance of the
 * class for each test, so tests share neither hero nor arena. A test sets up enemies and stats,
 * advances the battle with RunSeconds or RunUntil, and reads the outcome through a fighter's
 * bridges, so the order of these calls and the checks between them matters.
 */
using Character;
using Effect;
using Enemy;
using Player.Message;

namespace Game.Tests.Battle;

public sealed class FighterTests : IDisposable
{
    private static readonly EffectGiver Giver = new(EffectGiverType.skill, 7);
    private readonly Arena arena = new();
    private readonly CharacterBridge hero;

    public FighterTests() => hero = arena.SpawnHero();

    public void Dispose() => arena.Dispose();

    [Fact]
    public void The_hero_dashes_to_the_nearest_enemy_and_hits_during_its_attack_animation()
    {
        // The farther enemy is spawned first and on the right, so the hero faces left only if it
        // chose by distance and not by spawn order.
        arena.SpawnEnemy(30);
        var nearEnemy = arena.SpawnEnemy(-8, health: 1e6);
        Assert.True(arena.RunUntil(() => GetState(hero) == CharacterStateType.Dash));
        Assert.True(arena.RunUntil(() => GetState(hero) == CharacterStateType.Attack));
        Assert.True(hero.CharacterSpineBridge.Figure.FacesLeft);

        // The attack has begun, but its hit comes later in the motion.
        Assert.Equal(1, nearEnemy.CharacterStatsBridge.GetCurrentHealthPercent());
        arena.RunSeconds(0.1);
        Assert.Equal(1e6, nearEnemy.CharacterStatsBridge.CurrentHealth.GetValueInDouble());
        arena.RunSeconds(0.3);
        Assert.True(nearEnemy.CharacterStatsBridge.CurrentHealth.GetValueInDouble() < 1e6);
    }

    [Fact]
    public void The_number_of_attacks_follows_the_attack_speed()
    {
        PlayerService.PlayerStatsService.CheatStatLevel(StatType.attack_speed, 200);
        // With this much health and no attack, neither side dies, and the hero can attack for the
        // whole minute.
        arena.SpawnEnemy(2, health: 1e30, attack: 0);
        arena.RunSeconds(1);
        var hits = 0;
        var figure = hero.CharacterSpineBridge.Figure;
        figure.EventRaised += (_, name) => hits += name == CharacterSpineBridge.AttackEvent ? 1 : 0;
        arena.RunSeconds(60);
        var attackDuration = new[] { "attack1", "attack2", "attack3" }.Average(figure.LengthOf);
        // Hits times average length, divided by the speed, is the time spent attacking, and 60
        // turns it into a share of the minute. With an average of 1 second and a speed of 2, 120
        // hits give 120 * 1 / 2 / 60 = 1; the tolerance allows about 117 to 123.
        Assert.Equal(1, hits * attackDuration / hero.CharacterStatsBridge.GetCurrentAttackSpeed() / 60, 0.03);
    }

    [Fact]
    public void Frozen_enemies_stand_still_and_can_still_die()
    {
        var enemy = arena.SpawnEnemy(6);
        Assert.True(arena.RunUntil(() => GetState(enemy) == CharacterStateType.Run));
        enemy.StopAction();
        // The freeze gets a moment to take effect before the position is sampled. After that the
        // comparison is exact, so no movement is tolerated.
        arena.RunSeconds(0.1);
        var frozenX = enemy.Object.Position.X;
        arena.RunSeconds(0.5);
        Assert.Equal(CharacterStateType.Freeze, GetState(enemy));
        Assert.Equal(frozenX, enemy.Object.Position.X);

        enemy.CharacterStatsBridge.ChangeHealth(isAdd: false, new BigNumber(UnitType.A, 10));
        arena.RunSeconds(0.1);
        Assert.Equal(CharacterStateType.Die, GetState(enemy));
        Assert.True(arena.RunUntil(() => !enemy.Object.Active));
    }

    [Fact]
    public void A_hero_revived_before_its_removal_is_not_removed()
    {
        hero.CharacterStatsBridge.ChangeHealth(isAdd: false, new BigNumber(UnitType.A, 10));
        // The dead hero is still waiting for its removal here. The three seconds after ReloadData
        // give a removal left pending the time to strike, which would make the object inactive.
        arena.RunSeconds(1.9);
        hero.ReloadData();
        arena.RunSeconds(3);
        Assert.True(hero.Object.Active);
        Assert.False(hero.CharacterStatsBridge.IsDead());
    }

    [Fact]
    public void Enemies_on_one_side_keep_a_distance_and_all_attack_at_their_own_speed()
    {
        hero.SetImmortal(true);
        hero.StopAction();
        // The enemies start at 7.00, 7.01, 7.02 and 7.03, almost on top of each other, so the gaps
        // checked later must come from their own movement.
        var enemies = Enumerable.Range(0, 4).Select(i => arena.SpawnEnemy(7 + (i / 100f))).ToArray();
        var hits = 0;
        hero.CharacterDamageBridge.IsImmortal = false;
        hero.CharacterDamageBridge.OnTakenDamageAction += _ => hits++;
        // The maximum is raised first, because the next line fills health as a share of it.
        hero.CharacterStatsBridge.CurrentStats.ReplaceStat(StatType.health, new BigNumber(UnitType.Z, 1));
        hero.CharacterStatsBridge.ChangeHealthByPercent(1);
        arena.RunSeconds(8);
        var positions = enemies.Select(enemy => enemy.Object.Position.X).Order().ToArray();
        Assert.All(positions.Zip(positions.Skip(1)), static pair => Assert.True(pair.Second - pair.First > 0.25f));

        // Each enemy attacks 0.65 times a second.
        hits = 0;
        arena.RunSeconds(20);
        // The ideal count is 4 * 0.65 * 20 = 52. The range runs from 39, three quarters of it, to
        // 56, one more hit per enemy.
        Assert.InRange(hits, 4 * 0.65 * 20 * 0.75, (4 * 0.65 * 20) + 4);
    }

    [Fact]
    public void Timed_health_bonuses_keep_the_share_of_health_and_survive_stat_changes()
    {
        var stats = hero.CharacterStatsBridge;
        stats.ChangeHealthByPercent(0.5f);
        hero.CharacterEffectBridge.ActiveEffect(
            EffectData.OfStat(StatType.health, 1) with { EffectDuration = 2 }, Giver);
        var fullHealth = stats.ConstantStats.GetStat(StatType.health).GetValueInDouble();
        // With a base maximum of 100, the hero has 50. The bonus of 1 doubles the maximum to 200,
        // and the kept half is 100, the base maximum again.
        Assert.Equal(fullHealth, stats.CurrentHealth.GetValueInDouble(), 1);

        WorldMessenger.Pub(default(PlayerStatChange));
        Assert.Equal(fullHealth * 2, stats.CurrentStats.GetStat(StatType.health).GetValueInDouble(), 1);
        Assert.Equal(fullHealth, stats.CurrentHealth.GetValueInDouble(), 1);

        arena.RunSeconds(2.1);
        Assert.Equal(fullHealth, stats.CurrentStats.GetStat(StatType.health).GetValueInDouble(), 1);
        // The tolerance leaves room for health regenerated in the meantime.
        Assert.Equal(0.5f, stats.GetCurrentHealthPercent(), 0.05f);
    }

    [Fact]
    public void Timed_effects_end_when_a_fighter_is_removed()
    {
        var damageBridge = (PlayerDamageBridge)hero.CharacterDamageBridge;
        hero.CharacterEffectBridge.ActiveEffect(
            new EffectData(EffectType.hero_dodge, 2, CalculationType.add, EffectTarget.self, EffectDuration: 60), Giver);
        hero.CharacterEffectBridge.ActiveEffect(
            new EffectData(EffectType.move_speed, 1, CalculationType.multiply_add, EffectTarget.self, EffectDuration: 60), Giver);
        Assert.Equal(0.75f, damageBridge.DodgePercent);
        var boostedSpeed = hero.CharacterStateController.MoveSpeed;
        // The test does not run the battle between adding the effects and this call, so effects of
        // 60 seconds can end only through the removal. The speed effect doubled the speed, hence
        // the division by 2 below.
        hero.DeSpawnCharacter();
        Assert.Equal(0, damageBridge.DodgePercent);
        Assert.Equal(boostedSpeed / 2, arena.SpawnHero().CharacterStateController.MoveSpeed, 0.01);
    }

    [Fact]
    public void The_hero_regenerates_each_second_until_its_death()
    {
        hero.CharacterStatsBridge.ChangeHealthByPercent(0.5f);
        var healthBefore = hero.CharacterStatsBridge.CurrentHealth.GetValueInDouble();
        var regenPerSecond = hero.CharacterStatsBridge.CurrentStats.GetStat(StatType.health_regen).GetValueInDouble();
        // The extra 0.05 seconds let the third tick happen, but not a fourth.
        arena.RunSeconds(3.05);
        Assert.Equal(healthBefore + (3 * regenPerSecond), hero.CharacterStatsBridge.CurrentHealth.GetValueInDouble(), 0.1);

        hero.CharacterStatsBridge.ChangeHealth(isAdd: false, new BigNumber(UnitType.A, 10));
        // Long enough for at least one more tick, which would lift a dead hero's health above
        // zero.
        arena.RunSeconds(1.5);
        Assert.True(hero.CharacterStatsBridge.IsDead());
        Assert.Single(arena.DeadIds);
    }

    [Fact]
    public void A_projectile_hits_its_target_unless_the_target_was_removed()
    {
        hero.StopAction();
        arena.SpawnEnemy(6, kind: EnemyType.e6);
        Assert.True(arena.RunUntil(() => CountBullets() == 1));
        Assert.True(arena.RunUntil(() => hero.CharacterStatsBridge.GetCurrentHealthPercent() < 1, 2));
        Assert.Equal(0, CountBullets());

        Assert.True(arena.RunUntil(() => CountBullets() == 1));
        hero.DeSpawnCharacter();
        // The same object is handed out again, so a bullet that merely asked whether its target is
        // active would hit the new hero.
        Assert.Same(hero, arena.SpawnHero());
        hero.StopAction();
        // Without this, new bullets could keep the count above zero or hurt the hero themselves.
        arena.Mode.StopAllEnemies();
        Assert.True(arena.RunUntil(() => CountBullets() == 0, 4));
        Assert.Equal(1, hero.CharacterStatsBridge.GetCurrentHealthPercent());

        int CountBullets() => arena.Game.Scene.Root.Children.Count(static item => item.Active && item.Get<Bullet>() is not null);
    }

    [Fact]
    public void The_hero_does_not_shoot_at_enemies_that_flying_projectiles_will_kill()
    {
        hero.DeSpawnCharacter();
        PlayerService.HeroService.OnEarnNewHero(109);
        PlayerService.HeroService.OnEquipHero(109);
        var archer = arena.SpawnHero(109);
        var nearEnemy = arena.SpawnEnemy(5, health: 5);
        var farEnemy = arena.SpawnEnemy(5.5f, health: 5);
        nearEnemy.StopAction();
        farEnemy.StopAction();
        // The prediction turns true while the deadly shot is still in the air, and the hero must
        // then aim at the other enemy although this one is alive.
        Assert.True(arena.RunUntil(() => nearEnemy.CharacterDamageBridge.IsPredictDead()));
        arena.RunSeconds(0.05);
        Assert.False(nearEnemy.CharacterStatsBridge.IsDead());
        Assert.Same(farEnemy, archer.CharacterBehaviour.Enemy);
        Assert.True(arena.RunUntil(() => nearEnemy.CharacterStatsBridge.IsDead() && farEnemy.CharacterStatsBridge.IsDead(), 3));
    }

    [Fact]
    public void The_camera_turns_to_the_next_enemy_only_when_the_last_shot_has_landed()
    {
        hero.DeSpawnCharacter();
        var archer = arena.SpawnHero(109);
        var camera = ((PlayerBehaviour)archer.CharacterBehaviour).CameraTarget;
        var enemy = arena.SpawnEnemy(4, health: 5);
        var nextEnemy = arena.SpawnEnemy(-5);
        enemy.StopAction();
        nextEnemy.StopAction();
        Assert.True(arena.RunUntil(() => archer.CharacterBehaviour.Enemy == nextEnemy));
        // The hero already aims at the next enemy while its shot is on the way to the first, and
        // the camera must stay on the right until that shot lands.
        Assert.False(enemy.CharacterStatsBridge.IsDead());
        Assert.True(camera.Position.X > 0);
        Assert.True(arena.RunUntil(() => enemy.CharacterStatsBridge.IsDead()));
        arena.Mode.AliveEnemies.Remove(enemy.InstanceId);
        arena.RunSeconds(0.05);
        Assert.True(camera.Position.X < 0);
    }

    [Fact]
    public void The_camera_shows_the_enemies_on_both_sides_who_shoot_at_the_hero()
    {
        var camera = ((PlayerBehaviour)hero.CharacterBehaviour).CameraTarget;
        CharacterBridge[] enemies =
            [arena.SpawnEnemy(7, 1e30, attack: 0, EnemyType.e6), arena.SpawnEnemy(-7, 1e30, attack: 0, EnemyType.e6)];
        arena.RunSeconds(5);

        // At a distance of 4 from the middle of the view, almost half of an enemy is visible.
        Assert.All(enemies, enemy => Assert.InRange(enemy.Object.Position.X - camera.WorldPosition.X, -4, 4));
    }

    [Fact]
    public void A_running_battle_allocates_almost_no_memory()
    {
        hero.CharacterStatsBridge.CurrentStats.ReplaceStat(StatType.health, new BigNumber(UnitType.Z, 1));
        hero.CharacterStatsBridge.ChangeHealthByPercent(1);
        arena.SpawnEnemy(5, health: 1e30, kind: EnemyType.e5);
        arena.SpawnEnemy(-5, health: 1e30, kind: EnemyType.e6);
        // Allocations that happen once, such as the growth of lists, should be over before the
        // measurement begins.
        arena.RunSeconds(20);
        // The counter is cumulative, so a garbage collection does not lower it. It covers this
        // thread alone, so the battle has to run on the test's thread for the check to mean
        // anything.
        var allocatedBefore = GC.GetAllocatedBytesForCurrentThread();
        arena.RunSeconds(10);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - allocatedBefore, 0, 4000);
    }

    private static CharacterStateType GetState(CharacterBridge fighter) =>
        fighter.CharacterStateController.CurrentState.CharacterStateType;
}
