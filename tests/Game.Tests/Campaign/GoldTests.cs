using AssetLoad;
using Effect;
using Gameplay;
using Gameplay.Campaign;
using Gameplay.Message;
using Gameplay.Mode;
using Gameplay.Mode.Campaign.Message;
using PubSub.Scope;

namespace Game.Tests.Campaign;

public sealed class GoldTests : IDisposable
{
    private readonly TempFolder folder = new();

    private static BigNumber Gold => PlayerService.MoneyService.GetMoney(MoneyType.gold);

    public void Dispose() => folder.Dispose();

    [Fact]
    public void Each_dead_enemy_gives_gold_and_a_boss_as_much_as_a_wave()
    {
        using var campaign = new CampaignHost(folder, 10601);
        var config = Singleton.Of<LoadResourceService>().LoadCsv<CampaignConfigData>();
        Assert.True(campaign.RunUntil(() => ManagerModeBase.Instance?.AliveEnemies.Count == 6));
        campaign.Kill(ManagerModeBase.Instance!.AliveEnemies.Values.First());
        Assert.Equal(config.GetEnemyGoldDrop(10601), Gold);

        campaign.StartBossFight();
        PlayerService.MoneyService.SetMoney(MoneyType.gold, BigNumber.Zero);
        campaign.Kill(ManagerModeBase.Instance.AliveEnemies.Values.Single());
        Assert.Equal(config.GetEnemyGoldDrop(10601) * 6, Gold);

        // The next stage has begun, with its own amount of gold.
        Assert.Equal(10602, campaign.Stage);
        Assert.True(campaign.RunUntil(() => ManagerModeBase.Instance.AliveEnemies.Count == 6));
        PlayerService.MoneyService.SetMoney(MoneyType.gold, BigNumber.Zero);
        campaign.Kill(ManagerModeBase.Instance.AliveEnemies.Values.First());
        Assert.Equal(config.GetEnemyGoldDrop(10602), Gold);
    }

    [Fact]
    public void Timed_bonuses_increase_the_gold_of_enemies()
    {
        using var campaign = new CampaignHost(folder, 10601);
        Assert.True(campaign.RunUntil(() => ManagerModeBase.Instance?.AliveEnemies.Count == 6));
        var goldDrops = new List<double>();
        WorldMessenger.Sub<CampaignScope, GoldDropMessage>(drop => goldDrops.Add(drop.GoldEarn.GetValueInDouble()));
        var bonus = new EffectData(
            EffectType.campaign_gold_earn, 0.5f, CalculationType.multiply_add, EffectTarget.other, EffectDuration: 1);
        var enemies = ManagerModeBase.Instance!.AliveEnemies.Values.ToArray();
        campaign.Kill(enemies[0]);
        campaign.Hero.CharacterEffectBridge.ActiveEffect(bonus, new EffectGiver(EffectGiverType.skill, 1));
        campaign.Kill(enemies[1]);
        campaign.RunSeconds(1.1);
        campaign.Kill(enemies[2]);
        Assert.Equal([goldDrops[0], goldDrops[0] * 1.5, goldDrops[0]], goldDrops, (one, other) => Math.Abs(one - other) < 0.01);

        // A booster counts at once, in the same wave.
        var boosters = PlayerService.BoosterService;
        boosters.OnReceiveBooster(
            boosters.Boosters.First(static booster => booster.ToEffectData(1).EffectType == EffectType.campaign_gold_earn).Id);
        campaign.Kill(enemies[3]);
        Assert.True(goldDrops[3] > goldDrops[0]);
    }

    [Fact]
    public void Gold_is_added_at_once_but_its_counter_waits_for_the_coins()
    {
        using var campaign = new CampaignHost(folder, 10601, isDrawn: true);
        UIController.ActivitiesHub.Show(ActivityType.activity_hub_main_menu, playAnimation: false);
        UIController.ActivitiesHub.Show(ActivityType.activity_gold_drop, playAnimation: false);
        var goldCounter = UIController.ActivitiesHub.Find(ActivityType.activity_hub_main_menu)!.Find<CurrencyMoneyIconUI>()!;
        Assert.True(campaign.RunUntil(() => ManagerModeBase.Instance?.AliveEnemies.Count == 6));
        campaign.Kill(ManagerModeBase.Instance!.AliveEnemies.Values.First());
        campaign.RunSeconds(0.9);
        Assert.True(Gold.IsGreaterThanZero());
        Assert.Equal("0", GetCounterText());

        // When the player goes to another mode, the counter catches up at once.
        WorldMessenger.Pub(new EnterGameMode(GameplayMode.mine));
        campaign.RunSeconds(0.6);
        Assert.Equal(Gold.GetValueTextInNormal(false), GetCounterText());

        string GetCounterText() => goldCounter.Find<Engine.NumberLabel>()!.Text.ToString();
    }
}
