using Character;
using Effect;
using Enemy;

namespace Game.Tests.Battle;

public sealed class DamageTests : IDisposable
{
    private readonly Arena arena = new();
    private readonly CharacterBridge hero;
    private readonly CharacterBridge foe;

    public DamageTests()
    {
        hero = arena.Hero();
        foe = arena.Foe(50, health: 100);
    }

    public void Dispose() => arena.Dispose();

    [Fact]
    public void A_hit_lands_only_on_the_other_side_and_only_on_whom_it_is_meant_for()
    {
        var other = arena.Foe(60);
        Assert.False(Hit(hero, foe, target: other));
        Assert.False(Hit(foe, other));
        Assert.True(Hit(hero, foe));
        Assert.True(Hit(hero, foe, target: foe));
        Assert.Equal(80, Health(foe));
    }

    [Fact]
    public void What_was_meant_for_one_life_never_lands_on_the_next()
    {
        var hit = new DamageTransfer(new BigNumber(UnitType.normal, 10), false, hero, foe);
        foe.DeSpawnCharacter();
        Assert.False(foe.CharacterDamageBridge.TakeDamage(hit));
        Assert.Same(foe, arena.Foe(50, health: 100));
        Assert.False(foe.CharacterDamageBridge.TakeDamage(hit));
        Assert.Equal(100, Health(foe));
    }

    [Fact]
    public void The_death_is_told_before_the_attacker_hears_of_its_blow_and_only_once()
    {
        var order = new List<string>();
        var id = foe.InstanceId;
        var deadly = new DamageTransfer(
            new BigNumber(UnitType.normal, 500), false, hero, foe, _ => order.Add($"dealt after {arena.Fallen.Count}"));
        Assert.True(foe.CharacterDamageBridge.TakeDamage(deadly));
        Assert.False(foe.CharacterDamageBridge.TakeDamage(deadly));
        Assert.Equal([id], arena.Fallen);
        Assert.Equal(["dealt after 1"], order);
        Assert.Equal(0, Health(foe));
    }

    [Fact]
    public void The_immortal_take_hits_without_a_wound()
    {
        foe.SetImmortal(true);
        Assert.True(Hit(hero, foe));
        Assert.Equal(100, Health(foe));
        foe.ReloadData();
        Assert.False(foe.CharacterDamageBridge.IsImmortal);
    }

    /// <summary>The bonus counts at once, even if the player gets it during the fight.</summary>
    [Fact]
    public void Who_knows_bosses_hits_only_them_harder()
    {
        _ = PlayerService.EffectService;
        var learned = new EffectData(EffectType.boss_damaged_change, 0.5f, CalculationType.multiply_add, EffectTarget.hero);
        Singleton.Of<EffectSources>().Add(new EffectSource(EffectGroup.others, () => [learned]));
        WorldMessenger.Pub(default(ReloadEffectMessage));
        Hit(hero, foe);
        Assert.Equal(90, Health(foe));

        ((EnemyBehaviour)foe.CharacterBehaviour).IsBoss = true;
        WorldMessenger.Pub(default(ReloadEffectMessage));
        Hit(hero, foe);
        Assert.Equal(75, Health(foe));
    }

    [Theory]
    [InlineData(StatType.critical_chance, 0, 10)]
    [InlineData(StatType.critical_chance, 1, 30)]
    public void Lucky_blows_follow_their_chance(StatType chance, double value, double damage)
    {
        var stats = foe.CharacterStatsBridge.CurrentStats;
        stats.ReplaceStat(StatType.critical_damage, new BigNumber(UnitType.normal, 3));
        stats.ReplaceStat(chance, new BigNumber(UnitType.normal, value));
        for (var i = 0; i < 50; i++)
        {
            Assert.Equal(damage, foe.CharacterStatsBridge.GetAttackCalculated(out var isCritical).GetValueInDouble(), 0.01);
            Assert.Equal(damage > 10, isCritical);
        }
    }

    [Fact]
    public void Triple_shots_are_tried_before_double_ones()
    {
        var stats = foe.CharacterStatsBridge.CurrentStats;
        Assert.Equal(1, foe.CharacterStatsBridge.GetMultiShoot());
        stats.ReplaceStat(StatType.double_shot, BigNumber.One);
        Assert.Equal(2, foe.CharacterStatsBridge.GetMultiShoot());
        stats.ReplaceStat(StatType.triple_shot, BigNumber.One);
        Assert.Equal(3, foe.CharacterStatsBridge.GetMultiShoot());
    }

    [Fact]
    public void Nobody_is_healed_above_full_health_and_who_lives_shows_it()
    {
        foe.CharacterStatsBridge.ChangeHealth(isAdd: true, new BigNumber(UnitType.normal, 50));
        Assert.Equal(100, Health(foe));
        foe.CharacterStatsBridge.ChangeHealth(isAdd: false, new BigNumber(UnitType.normal, 99.9));
        Assert.Equal(0.01f, foe.CharacterStatsBridge.GetCurrentHealthPercent());
    }

    private static double Health(CharacterBridge of) => of.CharacterStatsBridge.CurrentHealth.GetValueInDouble();

    private static bool Hit(CharacterBridge from, CharacterBridge on, CharacterBridge? target = null) =>
        on.CharacterDamageBridge.TakeDamage(new DamageTransfer(new BigNumber(UnitType.normal, 10), false, from, target));
}
