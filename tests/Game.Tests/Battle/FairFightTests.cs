using Character;
using Effect;
using Enemy;
using Gameplay.Mode;
using Messengers;
using Player.Message;

namespace Game.Tests.Battle;

/// <summary>Tests that neither the player nor a foe gets less or more than the rules say.</summary>
public sealed class FairFightTests
{
    private static readonly BigNumber Little = new(UnitType.normal, 1);
    private static readonly BigNumber Much = new(UnitType.Z, 1);

    [Theory]
    [InlineData(103, EnemyType.b1)]
    [InlineData(106, EnemyType.b5)]
    [InlineData(109, EnemyType.b3)]
    public void Giants_reach_also_heroes_who_strike_from_afar(int heroId, EnemyType giant)
    {
        using var arena = new Arena();
        var hero = Endless(arena.Hero(heroId));
        var hits = CountHits(hero);
        arena.Mode.SpawnBigBoss(new EnemySpawn(giant, Little, Much)).Forget();
        Assert.True(arena.Until(() => hits() > 2, 15));
    }

    [Fact]
    public void The_same_blows_fall_however_many_frames_are_drawn_and_however_fast_time_passes()
    {
        var usual = Fight(frames: 60, speed: 1);
        foreach (var other in (int[][])[Fight(frames: 20, speed: 1), Fight(frames: 60, speed: 2), Fight(frames: 20, speed: 2)])
        {
            Assert.All(usual.Zip(other), static count => Assert.InRange(count.Second, count.First - 1, count.First + 1));
        }

        // Returns how often the hero, the foe and the pet have hit, and how many skills were cast.
        static int[] Fight(double frames, float speed)
        {
            using var arena = new Arena();
            PlayerService.PetService.Pets.OnEarn(1, 1);
            PlayerService.PetService.Pets.Equip(1, 1);
            PlayerService.SkillService.Skills.OnEarn(101, 1);
            PlayerService.SkillService.Skills.Equip(101, 1);
            var skills = 0;
            MessengerExtension.Sub(MessageId.skill_active, _ => skills++);
            var hero = Endless(arena.Hero());
            var enemy = Endless(arena.Foe(3));
            var (wounds, blows, shots) = (CountHits(hero), 0, 0);
            enemy.CharacterDamageBridge.OnTakenDamageAction += hit =>
                (hit.SourceDamage == hero ? ref blows : ref shots)++;
            arena.Game.Clock.Scale = speed;
            for (var left = 60 * frames / speed; left > 0; left--)
            {
                arena.Game.Frame(1 / frames);
            }

            return [blows, wounds(), shots, skills];
        }
    }

    [Fact]
    public void Nothing_wakes_the_dead_and_their_death_is_told_once()
    {
        using var arena = new Arena();
        var hero = arena.Hero();
        Fell(hero);
        Fell(hero);
        hero.CharacterStatsBridge.ChangeHealth(isAdd: true, Much);
        hero.CharacterStatsBridge.ChangeHealthByPercent(1);
        hero.CharacterEffectBridge.ActiveEffect(
            new EffectData(EffectType.regen_health, 1, CalculationType.add, EffectTarget.self, 5, 1),
            new EffectGiver(EffectGiverType.skill, 1));
        arena.Seconds(0.5);
        hero.CharacterStateController.EnqueueTransition(CharacterStateType.Idle);
        arena.Seconds(0.5);
        Assert.Equal(CharacterStateType.Die, hero.CharacterStateController.CurrentState.CharacterStateType);
        Assert.True(hero.CharacterStatsBridge.IsDead());
        Assert.Single(arena.Fallen);

        // The next wave revives the hero, so that an idle game goes on.
        arena.Mode.StartWave();
        Assert.False(arena.Mode.Player!.CharacterStatsBridge.IsDead());
    }

    [Fact]
    public void Health_keeps_its_exact_share_and_only_where_full_health_changes()
    {
        using var arena = new Arena();
        var enemy = arena.Foe(50, health: 1_000_000).CharacterStatsBridge;
        enemy.ChangeHealth(isAdd: false, new BigNumber(UnitType.normal, 999_000));
        enemy.OnStatEffect(EffectData.OfStat(StatType.attack, 1), isActive: true);
        Assert.Equal(1000, enemy.CurrentHealth.GetValueInDouble());
        enemy.OnStatEffect(EffectData.OfStat(StatType.health, 1), isActive: true);
        Assert.Equal(2000, enemy.CurrentHealth.GetValueInDouble(), 1.0);
        Assert.Equal(0.01f, enemy.GetCurrentHealthPercent());
    }

    [Fact]
    public void One_giver_may_give_several_bonuses_and_two_givers_the_same()
    {
        using var arena = new Arena();
        var enemy = arena.Foe(50);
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
    public void Lasting_healing_keeps_its_beat_whatever_the_player_changes()
    {
        using var arena = new Arena();
        var healing = new EffectData(EffectType.regen_health, 0.1f, CalculationType.add, EffectTarget.enemy, -1, 1);
        Singleton.Of<EffectSources>().Add(new EffectSource(EffectGroup.others, () => [healing]));
        WorldMessenger.Pub(default(ReloadEffectMessage));
        var enemy = arena.Foe(50);
        enemy.StopAction();
        enemy.CharacterStatsBridge.ChangeHealthByPercent(0.1f);
        for (var i = 0; i < 35; i++)
        {
            arena.Seconds(0.1);
            WorldMessenger.Pub(default(ReloadEffectMessage));
        }

        Assert.Equal(0.4f, enemy.CharacterStatsBridge.GetHealthShare(), 0.001f);
    }

    [Fact]
    public void Who_was_as_slow_as_can_be_strikes_again()
    {
        using var arena = new Arena();
        var hero = Endless(arena.Hero());
        var enemy = Endless(arena.Foe(2));
        var (wounds, blows) = (CountHits(hero), CountHits(enemy));
        arena.Seconds(2);
        var stop = EffectData.OfStat(StatType.attack_speed, 1, CalculationType.multiply_sub) with { EffectDuration = 2 };
        hero.CharacterEffectBridge.ActiveEffect(stop, new EffectGiver(EffectGiverType.skill, 1));
        enemy.CharacterEffectBridge.ActiveEffect(stop, new EffectGiver(EffectGiverType.skill, 1));
        arena.Seconds(4);
        var (woundsBefore, blowsBefore) = (wounds(), blows());
        arena.Seconds(4);
        Assert.True(wounds() > woundsBefore);
        Assert.True(blows() > blowsBefore + 1);
    }

    [Fact]
    public void Who_has_fought_it_out_can_still_be_frozen()
    {
        using var arena = new Arena();
        var enemy = arena.Foe(5);
        arena.Seconds(1);
        enemy.EndFight(hasWon: true);
        enemy.StopAction();
        arena.Seconds(0.1);
        Assert.Equal(CharacterStateType.Freeze, enemy.CharacterStateController.CurrentState.CharacterStateType);
    }

    [Fact]
    public void Who_rests_in_its_pool_announces_nothing()
    {
        using var arena = new Arena();
        arena.Foe(5).DeSpawnCharacter();
        arena.Hero().DeSpawnCharacter();
        var told = 0;
        WorldMessenger.Sub<Character.Message.HealthBarChangeMessage>(() => told++);
        WorldMessenger.Pub(default(ReloadEffectMessage));
        WorldMessenger.Pub(default(PlayerStatChange));
        Assert.Equal(0, told);
    }

    private static Func<int> CountHits(CharacterBridge fighter)
    {
        var hits = 0;
        fighter.CharacterDamageBridge.OnTakenDamageAction += _ => hits++;
        return () => hits;
    }

    private static CharacterBridge Endless(CharacterBridge fighter)
    {
        fighter.CharacterStatsBridge.CurrentStats.ReplaceStat(StatType.health, Much);
        fighter.CharacterStatsBridge.ChangeHealthByPercent(1);
        return fighter;
    }

    private static void Fell(CharacterBridge fighter) => fighter.CharacterStatsBridge.ChangeHealth(isAdd: false, Much);
}
