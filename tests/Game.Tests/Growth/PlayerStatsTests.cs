using Character;
using Effect;
using Player;
using Player.Message;
using PlayerData.Message;

namespace Game.Tests.Growth;

public sealed class PlayerStatsTests : IDisposable
{
    private readonly TestHost device = new();
    private readonly PlayerStatsService stats;
    private readonly List<string> messages = [];

    public PlayerStatsTests()
    {
        stats = PlayerService.PlayerStatsService;
        WorldMessenger.Sub<PlayerStatEnhanceMessage>(message => messages.Add($"{message.StatType} {message.Level}"));
        WorldMessenger.Sub<StatMaxLevel>(() => messages.Add("max"));
        WorldMessenger.Sub<PlayerStatChange>(() => messages.Add("all"));
    }

    public void Dispose() => device.Dispose();

    [Fact]
    public void Bonus_groups_are_multiplied_for_attack_and_added_for_other_stats()
    {
        var bonusByGroup = new Dictionary<EffectGroup, float>
        {
            [EffectGroup.pets] = 0.1f, [EffectGroup.gear] = 0.2f, [EffectGroup.skills] = 0.5f, [EffectGroup.others] = 1,
        };
        foreach (var (group, value) in bonusByGroup)
        {
            Singleton.Of<EffectSources>().Add(new EffectSource(
                group, () => [EffectData.OfStat(StatType.attack, value), EffectData.OfStat(StatType.health, value)]));
        }

        Singleton.Of<EffectSources>().Add(new EffectSource(EffectGroup.others, static () =>
        [
            EffectData.OfStat(StatType.attack, 1) with { EffectType = EffectType.base_stat_change },
            EffectData.OfStat(StatType.health, 7) with { EffectTarget = EffectTarget.enemy },
        ]));
        WorldMessenger.Pub(default(ReloadEffectMessage));

        // The player's first hero gives a bonus of 3 %, too.
        Assert.Equal(100 * 2 * 1.1 * 1.2 * 1.5 * 2.03, GetValue(StatType.attack), 0.01);
        Assert.Equal(100 * 2.83, GetValue(StatType.health), 0.01);
        Assert.Equal(1 + (0.02 * 283), GetValue(StatType.health_regen), 0.01);
        Assert.Equal(["all"], messages);
    }

    [Fact]
    public void Training_raises_a_stat_by_as_many_levels_as_the_gold_pays()
    {
        Assert.False(stats.OnStatEnhance(StatType.attack, 10));
        Assert.Empty(messages);
        var money = PlayerService.MoneyService;
        money.AddMoney(MoneyType.gold, stats.GetCostEnhance(StatType.health, 3) + new BigNumber(UnitType.normal, 1));

        Assert.True(stats.OnStatEnhance(StatType.health, 10));

        Assert.Equal((4, 1), (stats.GetStatLevel(StatType.health), money.GetMoney(MoneyType.gold).GetValueInInteger()));
        Assert.Equal(["health 4", "health_regen 1"], messages);
        Assert.Equal(130 * 1.03, GetValue(StatType.health), 0.01);
        Assert.Equal(1 + (0.02 * 133.9), GetValue(StatType.health_regen), 0.01);
        Assert.False(stats.OnStatEnhance(StatType.health, 1));

        // At high levels, each level costs more than the one before.
        stats.CheatStatLevel(StatType.attack, 500);
        money.SetMoney(MoneyType.gold, stats.GetCostEnhance(StatType.attack, 10));
        stats.OnStatEnhance(StatType.attack, 10);
        Assert.Equal((510, BigNumber.Zero), (stats.GetStatLevel(StatType.attack), money.GetMoney(MoneyType.gold)));
    }

    [Theory]
    [InlineData(StatType.critical_chance, 995, 10, 1001)]
    [InlineData(StatType.health_regen, 19950, 100, 20000)]
    [InlineData(StatType.attack_speed, 199, 100, 200)]
    public void Training_stops_at_the_highest_level_of_a_stat(StatType type, int level, int levelAdd, int maxLevel)
    {
        stats.CheatStatLevel(type, level);
        PlayerService.MoneyService.AddMoney(MoneyType.gold, new BigNumber(UnitType.Z, 1));
        messages.Clear();

        Assert.True(stats.OnStatEnhance(type, levelAdd));
        Assert.False(stats.OnStatEnhance(type, levelAdd));

        Assert.Equal([$"{type} {maxLevel}", "max"], messages);
        Assert.Equal(type, stats.GetSortedStatTypes()[^1]);
    }

    [Fact]
    public void The_displayed_gain_of_a_level_matches_the_real_one()
    {
        Singleton.Of<EffectSources>().Add(new EffectSource(EffectGroup.gear, static () =>
            [EffectData.OfStat(StatType.attack, 0.5f), EffectData.OfStat(StatType.attack, 70, CalculationType.add)]));
        WorldMessenger.Pub(default(ReloadEffectMessage));
        var attackBefore = GetValue(StatType.attack);
        Assert.Equal("+15.4", stats.GetGainText(StatType.attack));

        stats.CheatStatLevel(StatType.attack, 2);

        Assert.Equal(15.45, GetValue(StatType.attack) - attackBefore, 0.01);
        Assert.Equal(["+0.0075", "+0.085%", "+1%"],
            new[] { StatType.attack_speed, StatType.critical_chance, StatType.critical_damage }.Select(stats.GetGainText));
    }

    [Fact]
    public void A_locked_stat_can_be_trained_once_the_one_before_has_its_highest_level()
    {
        PlayerService.MoneyService.AddMoney(MoneyType.gold, new BigNumber(UnitType.Z, 1));
        Assert.False(stats.OnStatEnhance(StatType.double_shot, 1));

        Assert.True(stats.OnStatEnhance(StatType.attack_speed, 1000));
        Assert.True(stats.OnStatEnhance(StatType.double_shot, 999));
        Assert.False(stats.OnStatEnhance(StatType.triple_shot, 1));
        Assert.True(stats.OnStatEnhance(StatType.double_shot, 1));
        Assert.True(stats.OnStatEnhance(StatType.triple_shot, 1));

        Assert.Equal(["100%", "0.1%", "2.49"], new[] { StatType.double_shot, StatType.triple_shot, StatType.attack_speed }
            .Select(stats.GetValueText));
        Assert.Equal(
            [StatType.attack, StatType.health, StatType.health_regen, StatType.critical_chance, StatType.critical_damage,
                StatType.triple_shot, StatType.attack_speed, StatType.double_shot],
            stats.GetSortedStatTypes());
    }

    [Fact]
    public void Loading_another_save_updates_the_stats()
    {
        var saves = Singleton.Of<PlayerSaveLoadService>();
        var statsSave = new PlayerStatsCollection();
        statsSave.SetStatLevel(StatType.attack, 101);
        saves.StatCollection.SaveData(statsSave);
        var heroesSave = new PlayerHeroCollection();
        heroesSave.OnEarnNewHero(102);
        heroesSave.HeroUsing = 102;
        saves.HeroCollection.SaveData(heroesSave);

        WorldMessenger.Pub(default(SelectSnapshotFinish));

        Assert.Equal((120 + 1000) * 1.06, GetValue(StatType.attack), 0.01);
        Assert.Equal(["all"], messages);
    }

    private double GetValue(StatType type) => stats.GetPlayerStat(type).GetValueInDouble();
}
