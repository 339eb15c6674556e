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
        using var campaign = new CampaignHost(folder, 10110);
        campaign.StrengthenHero();
        Assert.True(campaign.RunUntil(() => campaign.Stage == 10201, 120));
        Assert.Equal(
            ["wave 1", "win Normal", "wave 2", "win Normal", "wave 3", "win Normal", "wave 4", "win BeforeBoss", "wave -1", "win Boss"],
            campaign.Messages);
        Assert.Equal(1, PlayerService.CampaignService.CurrentWave);
        campaign.Messages.Clear();
        Assert.True(campaign.RunUntil(() => campaign.Messages.Contains("win Normal")));
        Assert.Equal("wave 1", campaign.Messages[0]);
    }

    [Theory]
    [InlineData(10205, 10204)]
    [InlineData(10101, 10101)]
    public void A_lost_wave_leads_back_to_the_previous_stage(int stage, int expectedStage)
    {
        using var campaign = new CampaignHost(folder, stage);
        Assert.True(campaign.RunUntil(() => ManagerModeBase.Instance?.AliveEnemies.Count > 0));
        var hero = campaign.Hero;
        campaign.KillHero();
        Assert.Equal(expectedStage, campaign.Stage);
        Assert.Equal(stage, PlayerService.CampaignService.GetMaxStage());

        // The battle has started again. The removal of the dead hero was still pending, and must not remove the revived one.
        campaign.RunSeconds(5);
        Assert.False(campaign.Hero.CharacterStatsBridge.IsDead());
        Assert.True(campaign.Hero.Object.Active);
        Assert.Same(hero, campaign.Hero);
        Assert.NotEmpty(ManagerModeBase.Instance!.AliveEnemies);
        Assert.Equal(["wave 1", "lose Normal", "wave 1"], campaign.Messages);
    }

    [Fact]
    public void Beating_an_earlier_stage_again_keeps_the_highest_stage()
    {
        using var host = new TestHost();
        var service = PlayerService.CampaignService;
        service.CheatState(10205);
        service.OnStageLose();
        service.OnStageLose();
        service.OnStageClear();
        Assert.Equal((10204, 10205), (service.GetCurrentStage(), service.GetMaxStage()));
    }

    [Fact]
    public void After_losing_to_a_boss_a_wave_repeats_until_the_player_challenges_the_boss()
    {
        using var campaign = new CampaignHost(folder, 10105);
        campaign.StartBossFight();
        campaign.KillHero();
        Assert.Equal(10105, campaign.Stage);
        campaign.RunSeconds(3);
        campaign.StrengthenHero();
        Assert.True(campaign.RunUntil(() => campaign.Messages.Count(static entry => entry == "win Loop") == 2));
        Assert.Equal(10105, campaign.Stage);

        campaign.StartBossFight();
        Assert.True(campaign.RunUntil(() => campaign.Stage == 10106));
    }

    [Theory]
    [InlineData(2100)]
    [InlineData(-2100)]
    public void The_scene_restarts_at_its_origin_when_the_hero_is_far_away(int offsetX)
    {
        using var campaign = new CampaignHost(folder, 10105);
        campaign.StrengthenHero();
        Assert.True(campaign.RunUntil(() => ManagerModeBase.Instance?.AliveEnemies.Count > 0));
        foreach (var fighter in ManagerModeBase.Instance!.AliveEnemies.Values.Append(campaign.Hero))
        {
            fighter.Object.Position += new Vector2(offsetX, 0);
        }

        Assert.True(campaign.RunUntil(() => campaign.Messages.Contains("win Normal")));
        Assert.True(campaign.RunUntil(() => MathF.Abs(campaign.Hero.Object.Position.X) < 50, 5));
        Assert.Equal(["wave 1", "win Normal", "wave 2"], campaign.Messages);
    }

    [Fact]
    public void Enemies_killed_during_the_change_to_the_boss_do_not_win_its_fight()
    {
        using var campaign = new CampaignHost(folder, 10105);
        campaign.StartBossFight();
        campaign.KillHero();
        Assert.True(campaign.RunUntil(() => ManagerModeBase.Instance!.AliveEnemies.Count > 1));

        WorldMessenger.Pub<CampaignScope, ClickFightBossMessage>(default);
        foreach (var enemy in ManagerModeBase.Instance!.AliveEnemies.Values.ToArray())
        {
            enemy.CharacterDamageBridge.TakeDamage(
                new DamageTransfer(new BigNumber(UnitType.Z, 1), false, campaign.Hero));
        }

        Assert.True(campaign.RunUntil(() => ManagerModeBase.Instance!.AliveEnemies.Count == 1, 10));
        Assert.Equal(10105, campaign.Stage);
        Assert.DoesNotContain("win Boss", campaign.Messages);
    }

    /// <summary>The player jumps during the fight against a boss, or in the pause after the boss's death.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Jumping_to_another_stage_ends_the_current_fight(bool isBossBeaten)
    {
        using var campaign = new CampaignHost(folder, 10105);
        campaign.StartBossFight();
        if (isBossBeaten)
        {
            campaign.Kill(ManagerModeBase.Instance!.AliveEnemies.Values.Single());
            campaign.RunSeconds(0.1);
        }

        campaign.Messages.Clear();
        PlayerService.CampaignService.CheatState(20307);
        campaign.RunSeconds(1);
        campaign.Hero.SetImmortal(true);
        campaign.RunSeconds(2);
        Assert.Equal((20307, 1), (campaign.Stage, PlayerService.CampaignService.CurrentWave));
        Assert.Equal(["wave 1"], campaign.Messages);
        var config = Singleton.Of<LoadResourceService>().LoadCsv<CampaignConfigData>();
        Assert.Equal(config.GetTotalEnemyNumber(20307), ManagerModeBase.Instance!.AliveEnemies.Count);
    }

    [Fact]
    public void A_boss_fight_is_lost_when_its_time_is_up()
    {
        using var campaign = new CampaignHost(folder, 10105);
        campaign.StartBossFight();
        campaign.Hero.SetImmortal(true);
        var boss = ManagerModeBase.Instance!.AliveEnemies.Values.Single();
        boss.CharacterStatsBridge.CurrentStats.ReplaceStat(StatType.health, new BigNumber(UnitType.Z, 1));
        boss.CharacterStatsBridge.ChangeHealthByPercent(1);
        campaign.RunSeconds(29);
        Assert.DoesNotContain("lose Boss", campaign.Messages);
        campaign.RunSeconds(1.5);
        Assert.Contains("lose Boss", campaign.Messages);
        Assert.Equal(10105, campaign.Stage);
    }

    [Fact]
    public void Deaths_after_the_end_of_a_wave_do_not_change_its_result()
    {
        using var campaign = new CampaignHost(folder, 10105);
        campaign.StartBossFight();
        var boss = ManagerModeBase.Instance!.AliveEnemies.Values.Single();
        boss.CharacterStatsBridge.ChangeHealth(isAdd: false, new BigNumber(UnitType.Z, 1));
        campaign.Hero.CharacterDamageBridge.TakeDamage(new DamageTransfer(new BigNumber(UnitType.Z, 1), false, boss));
        campaign.KillHero();
        campaign.RunSeconds(1);
        Assert.Equal(10106, campaign.Stage);
        Assert.DoesNotContain(campaign.Messages, static entry => entry.StartsWith("lose"));

        campaign.RunSeconds(4);
        campaign.Messages.Clear();
        campaign.KillHero();
        foreach (var enemy in ManagerModeBase.Instance.AliveEnemies.Values.ToArray())
        {
            enemy.CharacterStatsBridge.ChangeHealth(isAdd: false, new BigNumber(UnitType.Z, 1));
        }

        Assert.Equal(["lose Normal"], campaign.Messages);
        Assert.Equal(10105, campaign.Stage);
    }

    [Theory]
    [InlineData(10401)]
    [InlineData(10705)]
    [InlineData(11010)]
    public void Every_enemy_of_a_large_wave_attacks(int stage)
    {
        using var campaign = new CampaignHost(folder, stage);
        Assert.True(campaign.RunUntil(() => ManagerModeBase.Instance?.AliveEnemies.Count > 0));
        var idleEnemies = ManagerModeBase.Instance!.AliveEnemies.Values.ToHashSet();
        var stats = campaign.Hero.CharacterStatsBridge;
        stats.CurrentStats.ReplaceStat(StatType.health, new BigNumber(UnitType.Z, 1));
        stats.CurrentStats.ReplaceStat(StatType.attack, new BigNumber(UnitType.normal, 0.001));
        stats.ChangeHealthByPercent(1);
        campaign.Hero.CharacterDamageBridge.OnTakenDamageAction += hit => idleEnemies.Remove(hit.SourceDamage);
        campaign.RunSeconds(15);
        Assert.Empty(idleEnemies.Select(static enemy => (enemy.EnemyType, enemy.Object.Position.X)));
    }

    [Fact]
    public void A_replacing_hero_takes_over_the_position_and_the_share_of_health()
    {
        using var campaign = new CampaignHost(folder, 10101);
        Assert.True(campaign.RunUntil(() => ManagerModeBase.Instance?.AliveEnemies.Count > 0));
        campaign.RunSeconds(1);
        campaign.Hero.SetImmortal(true);
        campaign.Hero.CharacterStatsBridge.ChangeHealthByPercent(0.404f);
        var position = campaign.Hero.Object.Position;
        PlayerService.HeroService.OnEarnNewHero(108);
        PlayerService.HeroService.OnEquipHero(108);
        Assert.Equal(108, campaign.Hero.HeroId);
        Assert.Equal(0.404f, campaign.Hero.CharacterStatsBridge.GetHealthShare(), 0.0001f);
        Assert.Equal(position, campaign.Hero.Object.Position);
        Assert.Equal(
            PlayerService.PlayerStatsService.CurrentPlayerStats.GetStat(StatType.attack),
            campaign.Hero.CharacterStatsBridge.GetCurrentAttack());
    }

    [Fact]
    public void The_same_seed_leads_to_the_same_battle_with_and_without_drawing()
    {
        Assert.Equal(PlayBattle(isDrawn: false), PlayBattle(isDrawn: false));
        Assert.Equal(PlayBattle(isDrawn: false), PlayBattle(isDrawn: true));

        static string PlayBattle(bool isDrawn)
        {
            using var tempFolder = new TempFolder();
            using var campaign = new CampaignHost(tempFolder, 10303, isDrawn);
            campaign.RunSeconds(40);
            var hero = campaign.Hero;
            return $"{string.Join(' ', campaign.Messages)} {hero.Object.Position} {hero.CharacterStatsBridge.CurrentHealth}";
        }
    }
}
