using Authentication;
using Character;
using Effect;
using FirebaseBackend;
using Login;
using Player;
using Player.Message;

namespace Game.Tests.Growth;

public sealed class HeroServiceTests : IDisposable
{
    private readonly TestHost device = new();
    private readonly HeroService heroes;

    public HeroServiceTests()
    {
        heroes = PlayerService.HeroService;
        _ = PlayerService.PlayerStatsService;
    }

    private static MoneyService Money => PlayerService.MoneyService;

    public void Dispose() => device.Dispose();

    [Fact]
    public void Shards_raise_a_hero_until_it_must_ascend_for_stones()
    {
        Assert.Equal(LogicCode.NOT_ENOUGH_RESOURCES, heroes.OnEnhanceHero(101).LogicCode);
        Assert.Equal(LogicCode.HERO_NOT_OWNED, heroes.OnEnhanceHero(105).LogicCode);
        Assert.Equal(LogicCode.HERO_NOT_IN_ASCENSION_STATUS, heroes.OnAscensionHero(101).LogicCode);
        Money.AddMoney(MoneyType.exp_shard, 1000);

        var spentShards = 0;
        while (heroes.OnEnhanceHero(101).LogicCode == LogicCode.SUCCESS)
        {
            spentShards++;
        }

        var exp = heroes.GetPlayerHero(101).HeroExpOwned;
        var requiredExp = heroes.HeroConfigData.GetHeroExpRequireOfLevel(21);
        Assert.Equal((20, 1000 - spentShards, 20, 0), (
            heroes.GetHeroLevel(101), Money.GetMoney(MoneyType.exp_shard).GetValueInInteger(),
            PlayerService.MasteryService.GetMasterPoint(), PlayerService.MasteryService.GetAscensionPoint()));
        Assert.InRange(exp, requiredExp, requiredExp + 49);
        Assert.Equal(50 * spentShards, exp + Enumerable.Range(2, 19).Sum(heroes.HeroConfigData.GetHeroExpRequireOfLevel));
        Assert.Equal(LogicCode.HERO_IS_IN_ASCENSION_STATUS, heroes.OnEnhanceHero(101).LogicCode);
        Assert.Equal(LogicCode.NOT_ENOUGH_RESOURCES, heroes.OnAscensionHero(101).LogicCode);

        Money.AddMoney(MoneyType.elder_stone, 7);
        var attack = PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack);
        Assert.Equal(LogicCode.SUCCESS, heroes.OnAscensionHero(101).LogicCode);

        Assert.Equal((21, exp - requiredExp, 2, 1), (
            heroes.GetHeroLevel(101), heroes.GetPlayerHero(101).HeroExpOwned,
            Money.GetMoney(MoneyType.elder_stone).GetValueInInteger(), PlayerService.MasteryService.GetAscensionPoint()));
        Assert.True(PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack) > attack);
        Assert.Equal(LogicCode.HERO_NOT_IN_ASCENSION_STATUS, heroes.OnAscensionHero(101).LogicCode);
    }

    [Fact]
    public void Experience_below_the_next_level_is_saved()
    {
        device.Dispose();
        using var folder = new TempFolder();
        for (var run = 0; run < 3; run++)
        {
            using var host = new TestHost(folder.Path);
            host.Wait(Singleton.Of<FirebaseService>().Initialize(haveInternet: false));
            if (run == 0)
            {
                host.Wait(Singleton.Of<LoginService>().Login(AuthMethod.LOGIN_GUEST, haveInternet: false));
            }

            var saves = Singleton.Of<PlayerSaveLoadService>();
            host.Wait(saves.LoadDataAfterFinishLogin(haveInternet: false));
            saves.IsStart = true;
            Assert.Equal(run > 1 ? 50 : 0, PlayerService.HeroService.GetPlayerHero(101).HeroExpOwned);
            Money.AddMoney(MoneyType.exp_shard, 1);
            PlayerService.HeroService.OnEnhanceHero(101);
            host.RunWithSaving(8);
        }
    }

    [Fact]
    public void A_hero_that_must_ascend_shows_a_red_dot_only_with_enough_stones()
    {
        Money.AddMoney(MoneyType.exp_shard, 1000);
        while (heroes.OnEnhanceHero(101).LogicCode == LogicCode.SUCCESS)
        {
        }

        Assert.False(heroes.GetNoti());
        Money.AddMoney(MoneyType.elder_stone, 5);
        Assert.True(heroes.GetNoti());
        heroes.OnAscensionHero(101);
        Assert.True(heroes.GetNoti());
    }

    [Fact]
    public void Heroes_reach_level_200_at_most()
    {
        Money.AddMoney(MoneyType.exp_shard, 1000);
        heroes.CheatLevelHero(101, 199);
        Singleton.Of<EffectSources>().Add(new EffectSource(
            EffectGroup.others, static () => [new(EffectType.hero_exp_acquisition, 500, CalculationType.multiply_add, EffectTarget.hero)]));
        WorldMessenger.Pub(default(ReloadEffectMessage));

        Assert.Equal(LogicCode.SUCCESS, heroes.OnEnhanceHero(101).LogicCode);
        Assert.Equal(LogicCode.HERO_ALREADY_MAX_LEVEL, heroes.OnEnhanceHero(101).LogicCode);

        Assert.Equal((200, 100, 100), (heroes.GetHeroLevel(101), heroes.GetTotalMasteryPoint(), heroes.GetTotalAscensionPoint()));
        Assert.False(heroes.GetNoti());
        heroes.CheatLevelHero(101, 9999);
        Assert.Equal(200, heroes.GetHeroLevel(101));
    }

    [Fact]
    public void A_hero_is_bought_once_and_its_bonuses_count_at_once()
    {
        var earnMessages = 0;
        WorldMessenger.Sub<EarnHeroMessage>(() => earnMessages++);
        int[] Codes(params int[] ids) => [.. ids.Select(id => heroes.BuyHero(id).LogicCode)];
        Assert.Equal(
            [LogicCode.NOT_ENOUGH_RESOURCES, LogicCode.HERO_CAN_NOT_BUY, LogicCode.HERO_UNLOCK_CONDITION_NOT_HAVE_DATA],
            Codes(103, 104, 999));
        Money.AddMoney(MoneyType.gem, 4000);
        var health = PlayerService.PlayerStatsService.GetPlayerStat(StatType.health);

        Assert.Equal([LogicCode.SUCCESS, LogicCode.HERO_CAN_NOT_BUY], Codes(103, 103));

        Assert.Equal((2500, 1, 2), (
            Money.GetMoney(MoneyType.gem).GetValueInInteger(), earnMessages, PlayerService.MasteryService.GetMasterPoint()));
        Assert.True(PlayerService.PlayerStatsService.GetPlayerStat(StatType.health) > health);
        heroes.OnEarnNewHero(103);
        heroes.OnEarnNewHero(999);
        Assert.Equal([101, 103], heroes.GetAllHeroesOwned());
        Assert.Equal(1, earnMessages);
    }

    [Fact]
    public void The_stats_are_updated_before_other_subscribers_hear_of_the_new_hero()
    {
        var speeds = new List<float>();
        WorldMessenger.Sub<ChangeHeroMessage>(
            _ => speeds.Add(PlayerService.PlayerStatsService.CurrentPlayerStats.GetAttackSpeed()), 98);
        heroes.OnEarnNewHero(105);

        Assert.Equal(
            [LogicCode.SUCCESS, LogicCode.HERO_IS_EQUIPPED, LogicCode.HERO_NOT_OWNED, LogicCode.SUCCESS],
            new[] { 105, 105, 112, 101 }.Select(id => heroes.OnEquipHero(id).LogicCode));

        Assert.Equal(
            new[] { 105, 101 }.Select(id => heroes.HeroConfigData.GetHeroBaseStats(id).Stats.GetAttackSpeed()), speeds);
    }

    [Fact]
    public void Every_hero_skill_has_a_complete_description_in_all_languages()
    {
        device.Wait(LocalizeService.Initialize());
        foreach (var language in LocalizeService.AvailableLocales)
        {
            LocalizeService.SelectLocalize(language);
            Assert.All(heroes.HeroConfigData.GetAllHeroesDetails(), hero =>
            {
                var text = heroes.GetHeroSkillDescription(hero.Id, 40);
                Assert.DoesNotContain('{', text);
                Assert.Contains("%", text);
            });
        }

        Assert.Equal("", heroes.GetHeroSkillDescription(999, 40));
    }

    [Theory]
    [InlineData("""{"hero_using":109,"hero_owned":{"x":{"hero_type":102,"level":7,"hero_exp_owned":9}}}""", 101, "102:7 101:1")]
    [InlineData("""{"hero_using":102,"hero_owned":{"x":{"hero_type":102},"y":{"hero_type":102,"level":5}}}""", 102, "102:1 101:1")]
    [InlineData("{}", 101, "101:1")]
    public void Invalid_saved_heroes_are_corrected_and_the_first_hero_is_always_owned(string saved, int equippedId, string owned)
    {
        var collection = SavedFields.Read<PlayerHeroCollection>(Platform.DocumentJson.Read(saved));

        Assert.Equal((equippedId, owned), (collection.HeroUsing, string.Join(
            ' ', collection.HeroOwned.Select(static hero => $"{hero.Key}:{hero.Value.Level}"))));
    }
}
