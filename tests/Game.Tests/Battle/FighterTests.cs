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

    public FighterTests() => hero = arena.Hero();

    public void Dispose() => arena.Dispose();

    [Fact]
    public void The_hero_runs_at_the_nearest_foe_and_its_blows_fall_with_the_blade()
    {
        arena.Foe(30);
        var near = arena.Foe(-8, health: 1e6);
        Assert.True(arena.Until(() => State(hero) == CharacterStateType.Dash));
        Assert.True(arena.Until(() => State(hero) == CharacterStateType.Attack));
        Assert.True(hero.CharacterSpineBridge.Figure.FacesLeft);

        // The attack has begun, but its hit comes later in the motion.
        Assert.Equal(1, near.CharacterStatsBridge.GetCurrentHealthPercent());
        arena.Seconds(0.1);
        Assert.Equal(1e6, near.CharacterStatsBridge.CurrentHealth.GetValueInDouble());
        arena.Seconds(0.3);
        Assert.True(near.CharacterStatsBridge.CurrentHealth.GetValueInDouble() < 1e6);
    }

    [Fact]
    public void Blows_come_as_fast_as_the_attack_speed_says()
    {
        PlayerService.PlayerStatsService.CheatStatLevel(StatType.attack_speed, 200);
        arena.Foe(2, health: 1e30, attack: 0);
        arena.Seconds(1);
        var blows = 0;
        var figure = hero.CharacterSpineBridge.Figure;
        figure.EventRaised += (_, name) => blows += name == CharacterSpineBridge.AttackEvent ? 1 : 0;
        arena.Seconds(60);
        var length = new[] { "attack1", "attack2", "attack3" }.Average(figure.LengthOf);
        Assert.Equal(1, blows * length / hero.CharacterStatsBridge.GetCurrentAttackSpeed() / 60, 0.03);
    }

    [Fact]
    public void The_frozen_stand_still_and_the_dead_dont_freeze()
    {
        var enemy = arena.Foe(6);
        Assert.True(arena.Until(() => State(enemy) == CharacterStateType.Run));
        enemy.StopAction();
        arena.Seconds(0.1);
        var x = enemy.Object.Position.X;
        arena.Seconds(0.5);
        Assert.Equal(CharacterStateType.Freeze, State(enemy));
        Assert.Equal(x, enemy.Object.Position.X);

        enemy.CharacterStatsBridge.ChangeHealth(isAdd: false, new BigNumber(UnitType.A, 10));
        arena.Seconds(0.1);
        Assert.Equal(CharacterStateType.Die, State(enemy));
        Assert.True(arena.Until(() => !enemy.Object.Active));
    }

    [Fact]
    public void Who_comes_back_before_it_has_left_stays()
    {
        hero.CharacterStatsBridge.ChangeHealth(isAdd: false, new BigNumber(UnitType.A, 10));
        arena.Seconds(1.9);
        hero.ReloadData();
        arena.Seconds(3);
        Assert.True(hero.Object.Active);
        Assert.False(hero.CharacterStatsBridge.IsDead());
    }

    [Fact]
    public void Foes_of_one_side_all_reach_the_hero_without_sharing_a_spot_and_each_catches_its_breath()
    {
        hero.SetImmortal(true);
        hero.StopAction();
        var enemies = Enumerable.Range(0, 4).Select(i => arena.Foe(7 + (i / 100f))).ToArray();
        var blows = 0;
        hero.CharacterDamageBridge.IsImmortal = false;
        hero.CharacterDamageBridge.OnTakenDamageAction += _ => blows++;
        hero.CharacterStatsBridge.CurrentStats.ReplaceStat(StatType.health, new BigNumber(UnitType.Z, 1));
        hero.CharacterStatsBridge.ChangeHealthByPercent(1);
        arena.Seconds(8);
        var places = enemies.Select(enemy => enemy.Object.Position.X).Order().ToArray();
        Assert.All(places.Zip(places.Skip(1)), static pair => Assert.True(pair.Second - pair.First > 0.25f));

        // Each strikes 0.65 times a second.
        blows = 0;
        arena.Seconds(20);
        Assert.InRange(blows, 4 * 0.65 * 20 * 0.75, (4 * 0.65 * 20) + 4);
    }

    [Fact]
    public void Buffs_keep_the_share_of_health_and_survive_what_the_player_changes()
    {
        var stats = hero.CharacterStatsBridge;
        stats.ChangeHealthByPercent(0.5f);
        hero.CharacterEffectBridge.ActiveEffect(
            EffectData.OfStat(StatType.health, 1) with { EffectDuration = 2 }, Giver);
        var full = stats.ConstantStats.GetStat(StatType.health).GetValueInDouble();
        Assert.Equal(full, stats.CurrentHealth.GetValueInDouble(), 1);

        WorldMessenger.Pub(default(PlayerStatChange));
        Assert.Equal(full * 2, stats.CurrentStats.GetStat(StatType.health).GetValueInDouble(), 1);
        Assert.Equal(full, stats.CurrentHealth.GetValueInDouble(), 1);

        arena.Seconds(2.1);
        Assert.Equal(full, stats.CurrentStats.GetStat(StatType.health).GetValueInDouble(), 1);
        Assert.Equal(0.5f, stats.GetCurrentHealthPercent(), 0.05f);
    }

    [Fact]
    public void Who_leaves_the_field_takes_its_effects_along()
    {
        var dodge = (PlayerDamageBridge)hero.CharacterDamageBridge;
        hero.CharacterEffectBridge.ActiveEffect(
            new EffectData(EffectType.hero_dodge, 2, CalculationType.add, EffectTarget.self, EffectDuration: 60), Giver);
        hero.CharacterEffectBridge.ActiveEffect(
            new EffectData(EffectType.move_speed, 1, CalculationType.multiply_add, EffectTarget.self, EffectDuration: 60), Giver);
        Assert.Equal(0.75f, dodge.DodgePercent);
        var speed = hero.CharacterStateController.MoveSpeed;
        hero.DeSpawnCharacter();
        Assert.Equal(0, dodge.DodgePercent);
        Assert.Equal(speed / 2, arena.Hero().CharacterStateController.MoveSpeed, 0.01);
    }

    [Fact]
    public void The_hero_heals_each_second_but_not_after_its_fall()
    {
        hero.CharacterStatsBridge.ChangeHealthByPercent(0.5f);
        var before = hero.CharacterStatsBridge.CurrentHealth.GetValueInDouble();
        var regen = hero.CharacterStatsBridge.CurrentStats.GetStat(StatType.health_regen).GetValueInDouble();
        arena.Seconds(3.05);
        Assert.Equal(before + (3 * regen), hero.CharacterStatsBridge.CurrentHealth.GetValueInDouble(), 0.1);

        hero.CharacterStatsBridge.ChangeHealth(isAdd: false, new BigNumber(UnitType.A, 10));
        arena.Seconds(1.5);
        Assert.True(hero.CharacterStatsBridge.IsDead());
        Assert.Single(arena.Fallen);
    }

    [Fact]
    public void A_shot_hits_whom_it_passes_and_nobody_once_its_target_has_left()
    {
        hero.StopAction();
        arena.Foe(6, kind: EnemyType.e6);
        Assert.True(arena.Until(() => Bullets() == 1));
        Assert.True(arena.Until(() => hero.CharacterStatsBridge.GetCurrentHealthPercent() < 1, 2));
        Assert.Equal(0, Bullets());

        Assert.True(arena.Until(() => Bullets() == 1));
        hero.DeSpawnCharacter();
        Assert.Same(hero, arena.Hero());
        hero.StopAction();
        arena.Mode.StopAllEnemies();
        Assert.True(arena.Until(() => Bullets() == 0, 4));
        Assert.Equal(1, hero.CharacterStatsBridge.GetCurrentHealthPercent());

        int Bullets() => arena.Game.Scene.Root.Children.Count(static one => one.Active && one.Get<Bullet>() is not null);
    }

    [Fact]
    public void Nobody_wastes_a_shot_on_whom_the_last_one_will_fell()
    {
        hero.DeSpawnCharacter();
        PlayerService.HeroService.OnEarnNewHero(109);
        PlayerService.HeroService.OnEquipHero(109);
        var archer = arena.Hero(109);
        var near = arena.Foe(5, health: 5);
        var far = arena.Foe(5.5f, health: 5);
        near.StopAction();
        far.StopAction();
        Assert.True(arena.Until(() => near.CharacterDamageBridge.IsPredictDead()));
        arena.Seconds(0.05);
        Assert.False(near.CharacterStatsBridge.IsDead());
        Assert.Same(far, archer.CharacterBehaviour.Enemy);
        Assert.True(arena.Until(() => near.CharacterStatsBridge.IsDead() && far.CharacterStatsBridge.IsDead(), 3));
    }

    [Fact]
    public void A_warm_battle_leaves_hardly_anything_behind_for_the_collector()
    {
        hero.CharacterStatsBridge.CurrentStats.ReplaceStat(StatType.health, new BigNumber(UnitType.Z, 1));
        hero.CharacterStatsBridge.ChangeHealthByPercent(1);
        arena.Foe(5, health: 1e30, kind: EnemyType.e5);
        arena.Foe(-5, health: 1e30, kind: EnemyType.e6);
        arena.Seconds(20);
        var before = GC.GetAllocatedBytesForCurrentThread();
        arena.Seconds(10);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 4000);
    }

    private static CharacterStateType State(CharacterBridge of) =>
        of.CharacterStateController.CurrentState.CharacterStateType;
}
