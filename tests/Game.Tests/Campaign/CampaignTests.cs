using AssetLoad;
using Character;
using Gameplay.Campaign;
using Gameplay.Mode;
using Gameplay.Mode.Campaign.Message;
using PubSub.Scope;

namespace Game.Tests.Campaign;

public sealed class CampaignTests : IDisposable
{
    private readonly TempFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void Four_waves_and_a_boss_lead_to_the_next_stage()
    {
        using var campaign = new TrueCampaign(folder, 10110);
        campaign.Strengthen();
        Assert.True(campaign.Until(() => campaign.Stage == 10201, 120));
        Assert.Equal(
            ["wave 1", "win Normal", "wave 2", "win Normal", "wave 3", "win Normal", "wave 4", "win BeforeBoss", "wave -1", "win Boss"],
            campaign.Told);
        Assert.Equal(1, PlayerService.CampaignService.CurrentWave);
        campaign.Told.Clear();
        Assert.True(campaign.Until(() => campaign.Told.Contains("win Normal")));
        Assert.Equal("wave 1", campaign.Told[0]);
    }

    [Theory]
    [InlineData(10205, 10204)]
    [InlineData(10101, 10101)]
    public void A_lost_wave_costs_a_stage(int stage, int after)
    {
        using var campaign = new TrueCampaign(folder, stage);
        Assert.True(campaign.Until(() => ManagerModeBase.Instance?.AliveEnemies.Count > 0));
        var fallen = campaign.Hero;
        campaign.FellHero();
        Assert.Equal(after, campaign.Stage);
        Assert.Equal(stage, PlayerService.CampaignService.GetMaxStage());

        // The battle has started again, and the end of the old death must not remove the revived hero.
        campaign.Seconds(5);
        Assert.False(campaign.Hero.CharacterStatsBridge.IsDead());
        Assert.True(campaign.Hero.Object.Active);
        Assert.Same(fallen, campaign.Hero);
        Assert.NotEmpty(ManagerModeBase.Instance!.AliveEnemies);
        Assert.Equal(["wave 1", "lose Normal", "wave 1"], campaign.Told);
    }

    [Fact]
    public void Who_loses_to_the_boss_walks_on_without_it_until_the_player_asks_for_it()
    {
        using var campaign = new TrueCampaign(folder, 10105);
        campaign.AskForBoss();
        campaign.FellHero();
        Assert.Equal(10105, campaign.Stage);
        campaign.Seconds(3);
        campaign.Strengthen();
        Assert.True(campaign.Until(() => campaign.Told.Count(static told => told == "win Loop") == 2));
        Assert.Equal(10105, campaign.Stage);

        campaign.AskForBoss();
        Assert.True(campaign.Until(() => campaign.Stage == 10106));
    }

    [Theory]
    [InlineData(2100)]
    [InlineData(-2100)]
    public void Who_has_come_far_to_either_side_goes_on_from_the_beginning(int x)
    {
        using var campaign = new TrueCampaign(folder, 10105);
        campaign.Strengthen();
        Assert.True(campaign.Until(() => ManagerModeBase.Instance?.AliveEnemies.Count > 0));
        foreach (var fighter in ManagerModeBase.Instance!.AliveEnemies.Values.Append(campaign.Hero))
        {
            fighter.Object.Position += new Vector2(x, 0);
        }

        Assert.True(campaign.Until(() => campaign.Told.Contains("win Normal")));
        Assert.True(campaign.Until(() => MathF.Abs(campaign.Hero.Object.Position.X) < 50, 5));
        Assert.Equal(["wave 1", "win Normal", "wave 2"], campaign.Told);
    }

    [Fact]
    public void Who_falls_while_the_clouds_close_is_not_the_boss()
    {
        using var campaign = new TrueCampaign(folder, 10105);
        campaign.AskForBoss();
        campaign.FellHero();
        Assert.True(campaign.Until(() => ManagerModeBase.Instance!.AliveEnemies.Count > 1));

        WorldMessenger.Pub<CampaignScope, ClickFightBossMessage>(default);
        foreach (var enemy in ManagerModeBase.Instance!.AliveEnemies.Values.ToArray())
        {
            enemy.CharacterDamageBridge.TakeDamage(
                new DamageTransfer(new BigNumber(UnitType.Z, 1), false, campaign.Hero));
        }

        Assert.True(campaign.Until(() => ManagerModeBase.Instance!.AliveEnemies.Count == 1, 10));
        Assert.Equal(10105, campaign.Stage);
        Assert.DoesNotContain("win Boss", campaign.Told);
    }

    /// <summary>
    /// During the fight against a boss, and in the pause after its defeat, before the victory is reported.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_jump_to_another_stage_calls_off_the_fight(bool isBossBeaten)
    {
        using var campaign = new TrueCampaign(folder, 10105);
        campaign.AskForBoss();
        if (isBossBeaten)
        {
            campaign.Fell(ManagerModeBase.Instance!.AliveEnemies.Values.Single());
            campaign.Seconds(0.1);
        }

        campaign.Told.Clear();
        PlayerService.CampaignService.CheatState(20307);
        campaign.Seconds(1);
        campaign.Hero.SetImmortal(true);
        campaign.Seconds(2);
        Assert.Equal((20307, 1), (campaign.Stage, PlayerService.CampaignService.CurrentWave));
        Assert.Equal(["wave 1"], campaign.Told);
        var config = Singleton.Of<LoadResourceService>().LoadCsv<CampaignConfigData>();
        Assert.Equal(config.GetTotalEnemyNumber(20307), ManagerModeBase.Instance!.AliveEnemies.Count);
    }

    [Fact]
    public void A_boss_must_fall_in_time()
    {
        using var campaign = new TrueCampaign(folder, 10105);
        campaign.AskForBoss();
        campaign.Hero.SetImmortal(true);
        var boss = ManagerModeBase.Instance!.AliveEnemies.Values.Single();
        boss.CharacterStatsBridge.CurrentStats.ReplaceStat(StatType.health, new BigNumber(UnitType.Z, 1));
        boss.CharacterStatsBridge.ChangeHealthByPercent(1);
        campaign.Seconds(29);
        Assert.DoesNotContain("lose Boss", campaign.Told);
        campaign.Seconds(1.5);
        Assert.Contains("lose Boss", campaign.Told);
        Assert.Equal(10105, campaign.Stage);
    }

    [Fact]
    public void What_is_won_stays_won_and_each_wave_is_decided_once()
    {
        using var campaign = new TrueCampaign(folder, 10105);
        campaign.AskForBoss();
        var boss = ManagerModeBase.Instance!.AliveEnemies.Values.Single();
        boss.CharacterStatsBridge.ChangeHealth(isAdd: false, new BigNumber(UnitType.Z, 1));
        campaign.Hero.CharacterDamageBridge.TakeDamage(new DamageTransfer(new BigNumber(UnitType.Z, 1), false, boss));
        campaign.FellHero();
        campaign.Seconds(1);
        Assert.Equal(10106, campaign.Stage);
        Assert.DoesNotContain(campaign.Told, static told => told.StartsWith("lose"));

        campaign.Seconds(4);
        campaign.Told.Clear();
        campaign.FellHero();
        foreach (var enemy in ManagerModeBase.Instance.AliveEnemies.Values.ToArray())
        {
            enemy.CharacterStatsBridge.ChangeHealth(isAdd: false, new BigNumber(UnitType.Z, 1));
        }

        Assert.Equal(["lose Normal"], campaign.Told);
        Assert.Equal(10105, campaign.Stage);
    }

    [Theory]
    [InlineData(10401)]
    [InlineData(10705)]
    [InlineData(11010)]
    public void Every_foe_of_a_crowd_strikes(int stage)
    {
        using var campaign = new TrueCampaign(folder, stage);
        Assert.True(campaign.Until(() => ManagerModeBase.Instance?.AliveEnemies.Count > 0));
        var idle = ManagerModeBase.Instance!.AliveEnemies.Values.ToHashSet();
        var stats = campaign.Hero.CharacterStatsBridge;
        stats.CurrentStats.ReplaceStat(StatType.health, new BigNumber(UnitType.Z, 1));
        stats.CurrentStats.ReplaceStat(StatType.attack, new BigNumber(UnitType.normal, 0.001));
        stats.ChangeHealthByPercent(1);
        campaign.Hero.CharacterDamageBridge.OnTakenDamageAction += hit => idle.Remove(hit.SourceDamage);
        campaign.Seconds(15);
        Assert.Empty(idle.Select(static enemy => (enemy.EnemyType, enemy.Object.Position.X)));
    }

    [Fact]
    public void Another_hero_goes_on_as_well_as_the_last_one_was()
    {
        using var campaign = new TrueCampaign(folder, 10101);
        Assert.True(campaign.Until(() => ManagerModeBase.Instance?.AliveEnemies.Count > 0));
        campaign.Seconds(1);
        campaign.Hero.SetImmortal(true);
        campaign.Hero.CharacterStatsBridge.ChangeHealthByPercent(0.404f);
        var place = campaign.Hero.Object.Position;
        PlayerService.HeroService.OnEarnNewHero(108);
        PlayerService.HeroService.OnEquipHero(108);
        Assert.Equal(108, campaign.Hero.HeroId);
        Assert.Equal(0.404f, campaign.Hero.CharacterStatsBridge.GetHealthShare(), 0.0001f);
        Assert.Equal(place, campaign.Hero.Object.Position);
        Assert.Equal(
            PlayerService.PlayerStatsService.CurrentPlayerStats.GetStat(StatType.attack),
            campaign.Hero.CharacterStatsBridge.GetCurrentAttack());
    }

    [Fact]
    public void The_same_seed_fights_the_same_battle_whether_anybody_watches_or_not()
    {
        Assert.Equal(Play(isWatched: false), Play(isWatched: false));
        Assert.Equal(Play(isWatched: false), Play(isWatched: true));

        static string Play(bool isWatched)
        {
            using var own = new TempFolder();
            using var campaign = new TrueCampaign(own, 10303, isWatched);
            campaign.Seconds(40);
            return $"{string.Join(' ', campaign.Told)} {campaign.Hero.Object.Position} {campaign.Hero.CharacterStatsBridge.CurrentHealth}";
        }
    }
}
