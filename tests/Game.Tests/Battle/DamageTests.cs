using Character;
using Effect;
using Enemy;

namespace Game.Tests.Battle;

public sealed class DamageTests : IDisposable
{
    private readonly Arena arena = new();
    private readonly CharacterBridge hero;
    private readonly CharacterBridge enemy;

    public DamageTests()
    {
        hero = arena.SpawnHero();
        enemy = arena.SpawnEnemy(50, health: 100);
    }

    public void Dispose() => arena.Dispose();

    [Fact]
    public void A_hit_lands_only_on_the_other_side_and_on_its_own_target()
    {
        var otherEnemy = arena.SpawnEnemy(60);
        Assert.False(Hit(hero, enemy, target: otherEnemy));
        Assert.False(Hit(enemy, otherEnemy));
        Assert.True(Hit(hero, enemy));
        Assert.True(Hit(hero, enemy, target: enemy));
        Assert.Equal(80, GetHealth(enemy));
    }

    [Fact]
    public void A_hit_on_a_removed_fighter_does_not_land_after_its_next_spawn()
    {
        var hit = new DamageTransfer(new BigNumber(UnitType.normal, 10), false, hero, enemy);
        enemy.DeSpawnCharacter();
        Assert.False(enemy.CharacterDamageBridge.TakeDamage(hit));
        Assert.Same(enemy, arena.SpawnEnemy(50, health: 100));
        Assert.False(enemy.CharacterDamageBridge.TakeDamage(hit));
        Assert.Equal(100, GetHealth(enemy));
    }

    [Fact]
    public void Death_is_published_once_and_before_the_callback_of_the_hit()
    {
        var callbacks = new List<string>();
        var id = enemy.InstanceId;
        var deadlyHit = new DamageTransfer(
            new BigNumber(UnitType.normal, 500), false, hero, enemy, _ => callbacks.Add($"dealt after {arena.DeadIds.Count}"));
        Assert.True(enemy.CharacterDamageBridge.TakeDamage(deadlyHit));
        Assert.False(enemy.CharacterDamageBridge.TakeDamage(deadlyHit));
        Assert.Equal([id], arena.DeadIds);
        Assert.Equal(["dealt after 1"], callbacks);
        Assert.Equal(0, GetHealth(enemy));
    }

    [Fact]
    public void Hits_on_an_immortal_fighter_land_without_damage()
    {
        enemy.SetImmortal(true);
        Assert.True(Hit(hero, enemy));
        Assert.Equal(100, GetHealth(enemy));
        enemy.ReloadData();
        Assert.False(enemy.CharacterDamageBridge.IsImmortal);
    }

    /// <summary>A bonus on damage counts at once, even if the player gets it during the fight.</summary>
    [Fact]
    public void Bonus_damage_against_bosses_only_counts_against_bosses()
    {
        _ = PlayerService.EffectService;
        var bonus = new EffectData(EffectType.boss_damaged_change, 0.5f, CalculationType.multiply_add, EffectTarget.hero);
        Singleton.Of<EffectSources>().Add(new EffectSource(EffectGroup.others, () => [bonus]));
        WorldMessenger.Pub(default(ReloadEffectMessage));
        Hit(hero, enemy);
        Assert.Equal(90, GetHealth(enemy));

        ((EnemyBehaviour)enemy.CharacterBehaviour).IsBoss = true;
        WorldMessenger.Pub(default(ReloadEffectMessage));
        Hit(hero, enemy);
        Assert.Equal(75, GetHealth(enemy));
    }

    [Theory]
    [InlineData(StatType.critical_chance, 0, 10)]
    [InlineData(StatType.critical_chance, 1, 30)]
    public void Critical_hits_follow_their_chance(StatType chance, double value, double damage)
    {
        var stats = enemy.CharacterStatsBridge.CurrentStats;
        stats.ReplaceStat(StatType.critical_damage, new BigNumber(UnitType.normal, 3));
        stats.ReplaceStat(chance, new BigNumber(UnitType.normal, value));
        for (var i = 0; i < 50; i++)
        {
            Assert.Equal(damage, enemy.CharacterStatsBridge.GetAttackCalculated(out var isCritical).GetValueInDouble(), 0.01);
            Assert.Equal(damage > 10, isCritical);
        }
    }

    [Fact]
    public void Triple_shot_is_rolled_before_double_shot()
    {
        var stats = enemy.CharacterStatsBridge.CurrentStats;
        Assert.Equal(1, enemy.CharacterStatsBridge.GetMultiShoot());
        stats.ReplaceStat(StatType.double_shot, BigNumber.One);
        Assert.Equal(2, enemy.CharacterStatsBridge.GetMultiShoot());
        stats.ReplaceStat(StatType.triple_shot, BigNumber.One);
        Assert.Equal(3, enemy.CharacterStatsBridge.GetMultiShoot());
    }

    [Fact]
    public void Health_never_exceeds_its_maximum_and_is_displayed_above_0_while_alive()
    {
        enemy.CharacterStatsBridge.ChangeHealth(isAdd: true, new BigNumber(UnitType.normal, 50));
        Assert.Equal(100, GetHealth(enemy));
        enemy.CharacterStatsBridge.ChangeHealth(isAdd: false, new BigNumber(UnitType.normal, 99.9));
        Assert.Equal(0.01f, enemy.CharacterStatsBridge.GetCurrentHealthPercent());
    }

    private static double GetHealth(CharacterBridge fighter) => fighter.CharacterStatsBridge.CurrentHealth.GetValueInDouble();

    private static bool Hit(CharacterBridge attacker, CharacterBridge fighter, CharacterBridge? target = null) =>
        fighter.CharacterDamageBridge.TakeDamage(new DamageTransfer(new BigNumber(UnitType.normal, 10), false, attacker, target));
}
