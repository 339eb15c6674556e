using Character;
using Effect;
using Enemy;
using Gameplay.Mode;
using Messengers;
using Player.Message;

namespace Game.Tests.Battle;

/// <summary>Tests that the rules of a fight hold for heroes and enemies in all circumstances.</summary>
public sealed class FightRulesTests
{
    private static readonly BigNumber LowValue = new(UnitType.normal, 1);
    private static readonly BigNumber HugeValue = new(UnitType.Z, 1);

    [Theory]
    [InlineData(103, EnemyType.b1)]
    [InlineData(106, EnemyType.b5)]
    [InlineData(109, EnemyType.b3)]
    public void Big_bosses_get_close_enough_to_hit_ranged_heroes(int heroId, EnemyType boss)
    {
        using var arena = new Arena();
        var hero = MakeInvincible(arena.SpawnHero(heroId));
        var hits = CountHitsOn(hero);
        arena.Mode.SpawnBigBoss(new EnemySpawn(boss, LowValue, HugeValue)).Forget();
        Assert.True(arena.RunUntil(() => hits() > 2, 15));
    }

    [Fact]
    public void A_fight_is_independent_of_frame_rate_and_game_speed()
    {
        var expected = RunFight(frames: 60, speed: 1);
        foreach (var actual in (int[][])[RunFight(frames: 20, speed: 1), RunFight(frames: 60, speed: 2), RunFight(frames: 20, speed: 2)])
        {
            Assert.All(expected.Zip(actual), static count => Assert.InRange(count.Second, count.First - 1, count.First + 1));
        }

        // Returns the numbers of hits by the hero, the enemy and the pet, and of cast skills.
        static int[] RunFight(double frames, float speed)
        {
            using var arena = new Arena();
            PlayerService.PetService.Pets.OnEarn(1, 1);
            PlayerService.PetService.Pets.Equip(1, 1);
            PlayerService.SkillService.Skills.OnEarn(101, 1);
            PlayerService.SkillService.Skills.Equip(101, 1);
            var castCount = 0;
            MessengerExtension.Sub(MessageId.skill_active, _ => castCount++);
            var hero = MakeInvincible(arena.SpawnHero());
            var enemy = MakeInvincible(arena.SpawnEnemy(3));
            var (hitsOnHero, hitsByHero, hitsByPet) = (CountHitsOn(hero), 0, 0);
            enemy.CharacterDamageBridge.OnTakenDamageAction += hit =>
                (hit.SourceDamage == hero ? ref hitsByHero : ref hitsByPet)++;
            arena.Game.Clock.Scale = speed;
            for (var frame = 60 * frames / speed; frame > 0; frame--)
            {
                arena.Game.RunFrame(1 / frames);
            }

            return [hitsByHero, hitsOnHero(), hitsByPet, castCount];
        }
    }

    [Fact]
    public void A_dead_fighter_cannot_be_healed_and_its_death_is_published_once()
    {
        using var arena = new Arena();
        var hero = arena.SpawnHero();
        Kill(hero);
        Kill(hero);
        hero.CharacterStatsBridge.ChangeHealth(isAdd: true, HugeValue);
        hero.CharacterStatsBridge.ChangeHealthByPercent(1);
        hero.CharacterEffectBridge.ActiveEffect(
            new EffectData(EffectType.regen_health, 1, CalculationType.add, EffectTarget.self, 5, 1),
            new EffectGiver(EffectGiverType.skill, 1));
        arena.RunSeconds(0.5);
        hero.CharacterStateController.EnqueueTransition(CharacterStateType.Idle);
        arena.RunSeconds(0.5);
        Assert.Equal(CharacterStateType.Die, hero.CharacterStateController.CurrentState.CharacterStateType);
        Assert.True(hero.CharacterStatsBridge.IsDead());
        Assert.Single(arena.DeadIds);

        // The next wave revives the hero, so that an idle game goes on.
        arena.Mode.StartWave();
        Assert.False(arena.Mode.Player!.CharacterStatsBridge.IsDead());
    }

    [Fact]
    public void The_share_of_health_is_kept_when_full_health_changes()
    {
        using var arena = new Arena();
        var enemy = arena.SpawnEnemy(50, health: 1_000_000).CharacterStatsBridge;
        enemy.ChangeHealth(isAdd: false, new BigNumber(UnitType.normal, 999_000));
        enemy.OnStatEffect(EffectData.OfStat(StatType.attack, 1), isActive: true);
        Assert.Equal(1000, enemy.CurrentHealth.GetValueInDouble());
        enemy.OnStatEffect(EffectData.OfStat(StatType.health, 1), isActive: true);
        Assert.Equal(2000, enemy.CurrentHealth.GetValueInDouble(), 1.0);
        Assert.Equal(0.01f, enemy.GetCurrentHealthPercent());
    }

    [Fact]
    public void Timed_effects_of_different_types_or_givers_add_up()
    {
        using var arena = new Arena();
        var enemy = arena.SpawnEnemy(50);
        var (attack, health) = (EffectData.OfStat(StatType.attack, 1), EffectData.OfStat(StatType.health, 1));
        enemy.CharacterEffectBridge.ActiveEffect(attack, new EffectGiver(EffectGiverType.skill, 101));
        enemy.CharacterEffectBridge.ActiveEffect(health, new EffectGiver(EffectGiverType.skill, 101));
        enemy.CharacterEffectBridge.ActiveEffect(attack, new EffectGiver(EffectGiverType.hero_skill, 101));
        enemy.CharacterEffectBridge.AddEffects([attack, attack]);
        Assert.Equal((50, 2000), Strength());
        enemy.CharacterEffectBridge.RemoveEffects(new EffectGiver(EffectGiverType.skill, 101));
        Assert.Equal((40, 1000), Strength());

        (double Attack, double Health) Strength() => (
            enemy.CharacterStatsBridge.GetCurrentAttack().GetValueInDouble(),
            enemy.CharacterStatsBridge.CurrentStats.GetStat(StatType.health).GetValueInDouble());
    }

    [Fact]
    public void Lasting_healing_keeps_its_interval_when_bonuses_are_reloaded()
    {
        using var arena = new Arena();
        var healing = new EffectData(EffectType.regen_health, 0.1f, CalculationType.add, EffectTarget.enemy, -1, 1);
        Singleton.Of<EffectSources>().Add(new EffectSource(EffectGroup.others, () => [healing]));
        WorldMessenger.Pub(default(ReloadEffectMessage));
        var enemy = arena.SpawnEnemy(50);
        enemy.StopAction();
        enemy.CharacterStatsBridge.ChangeHealthByPercent(0.1f);
        for (var i = 0; i < 35; i++)
        {
            arena.RunSeconds(0.1);
            WorldMessenger.Pub(default(ReloadEffectMessage));
        }

        Assert.Equal(0.4f, enemy.CharacterStatsBridge.GetHealthShare(), 0.001f);
    }

    [Fact]
    public void Fighters_attack_again_after_an_effect_has_slowed_them_down()
    {
        using var arena = new Arena();
        var hero = MakeInvincible(arena.SpawnHero());
        var enemy = MakeInvincible(arena.SpawnEnemy(2));
        var (hitsOnHero, hitsOnEnemy) = (CountHitsOn(hero), CountHitsOn(enemy));
        arena.RunSeconds(2);
        var slowness = EffectData.OfStat(StatType.attack_speed, 1, CalculationType.multiply_sub) with { EffectDuration = 2 };
        hero.CharacterEffectBridge.ActiveEffect(slowness, new EffectGiver(EffectGiverType.skill, 1));
        enemy.CharacterEffectBridge.ActiveEffect(slowness, new EffectGiver(EffectGiverType.skill, 1));
        arena.RunSeconds(4);
        var (hitsOnHeroBefore, hitsOnEnemyBefore) = (hitsOnHero(), hitsOnEnemy());
        arena.RunSeconds(4);
        Assert.True(hitsOnHero() > hitsOnHeroBefore);
        Assert.True(hitsOnEnemy() > hitsOnEnemyBefore + 1);
    }

    [Fact]
    public void A_fighter_can_be_frozen_after_the_end_of_the_fight()
    {
        using var arena = new Arena();
        var enemy = arena.SpawnEnemy(5);
        arena.RunSeconds(1);
        enemy.EndFight(hasWon: true);
        enemy.StopAction();
        arena.RunSeconds(0.1);
        Assert.Equal(CharacterStateType.Freeze, enemy.CharacterStateController.CurrentState.CharacterStateType);
    }

    [Fact]
    public void Pooled_fighters_do_not_publish_health_changes()
    {
        using var arena = new Arena();
        arena.SpawnEnemy(5).DeSpawnCharacter();
        arena.SpawnHero().DeSpawnCharacter();
        var healthChangeCount = 0;
        WorldMessenger.Sub<Character.Message.HealthBarChangeMessage>(() => healthChangeCount++);
        WorldMessenger.Pub(default(ReloadEffectMessage));
        WorldMessenger.Pub(default(PlayerStatChange));
        Assert.Equal(0, healthChangeCount);
    }

    private static Func<int> CountHitsOn(CharacterBridge fighter)
    {
        var hits = 0;
        fighter.CharacterDamageBridge.OnTakenDamageAction += _ => hits++;
        return () => hits;
    }

    private static CharacterBridge MakeInvincible(CharacterBridge fighter)
    {
        fighter.CharacterStatsBridge.CurrentStats.ReplaceStat(StatType.health, HugeValue);
        fighter.CharacterStatsBridge.ChangeHealthByPercent(1);
        return fighter;
    }

    private static void Kill(CharacterBridge fighter) => fighter.CharacterStatsBridge.ChangeHealth(isAdd: false, HugeValue);
}
