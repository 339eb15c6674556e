using Ads;
using Ads.Message;
using Booster;
using Character;
using Effect;
using Notification;
using PlayerData.Message;
using TimeManager;

namespace Game.Tests.Growth;

public sealed class BoosterTests : IDisposable
{
    private const int Attack = (int)BoosterType.attack;

    private readonly Stage device = new();
    private readonly BoosterService tonics;

    public BoosterTests()
    {
        device.Begin("en");
        _ = PlayerService.EffectService;
        tonics = PlayerService.BoosterService;
    }

    public void Dispose() => device.Dispose();

    /// <summary>Double speed does not shorten it, an ad pauses it, and it cannot be taken twice.</summary>
    [Fact]
    public void A_tonic_works_for_half_an_hour_of_play()
    {
        var attack = PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack);
        Assert.Equal(LogicCode.SUCCESS, tonics.GetBoosterFree(Attack).LogicCode);
        Assert.Equal(LogicCode.BOOSTER_IS_IN_USE_TIME, tonics.OnReceiveBooster(Attack).LogicCode);
        Assert.True(PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack) > attack);

        Singleton.Of<GameSpeed>().Normal = 2;
        device.Seconds(600);
        using (Singleton.Of<GameSpeed>().Multiply(0))
        {
            device.Seconds(60);
        }

        Assert.Equal(1200, tonics.GetPlayerBooster(Attack).RemainTimeUse, 5f);
        device.Seconds(1210);
        Assert.False(tonics.GetPlayerBooster(Attack).IsRunning);
        Assert.Equal(attack, PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack));
        Assert.NotEqual(LogicCode.SUCCESS, tonics.GetBoosterFree(Attack).LogicCode);
    }

    /// <summary>Its share does not shrink when the hero has many other bonuses.</summary>
    [Fact]
    public void The_power_tonic_gives_what_it_says()
    {
        Singleton.Of<EffectSources>().Add(new EffectSource(EffectGroup.others, static () => [EffectData.OfStat(StatType.attack, 30)]));
        WorldMessenger.Pub(default(ReloadEffectMessage));
        var attack = PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack).GetValueInDouble();
        tonics.OnReceiveBooster(Attack);

        var promise = tonics.Boosters.Single(static tonic => tonic.Id == Attack).ToEffectData(level: 1);
        Assert.Equal("Attack +10%", promise.GetDescription());
        Assert.Equal(1.1, PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack).GetValueInDouble() / attack, 4);
    }

    [Fact]
    public void Every_second_sip_raises_its_level_up_to_the_last()
    {
        for (var sip = 1; sip <= 70; sip++)
        {
            tonics.OnReceiveBooster(Attack);
            Assert.Equal(Math.Min(1 + (sip / 2), 30), tonics.GetPlayerBooster(Attack).Level);
            tonics.UpdateRealTime(1800);
        }

        Assert.True(tonics.IsBoosterInMaxLevel(Attack));
    }

    [Fact]
    public void The_endless_tonic_refills_all_and_counts_as_ads()
    {
        var ads = Singleton.Of<AdsService>().GetAdCount();
        device.Finish(UIService.OpenModalAsync(ModalType.modal_booster_vip));
        tonics.OnUnlockAutoBooster();
        tonics.UpdateRealTime(1);
        Assert.Contains(device.Texts(), static label => label.Text == "VIP 1");
        Assert.All(tonics.Boosters, tonic => Assert.True(tonics.GetPlayerBooster(tonic.Id).IsRunning));
        tonics.UpdateRealTime(1800);
        Assert.All(tonics.Boosters, tonic => Assert.True(tonics.GetPlayerBooster(tonic.Id).IsRunning));
        Assert.Equal(ads + 6, Singleton.Of<AdsService>().GetAdCount());
        Assert.False(PackRules.IsOfUse(global::Shop.PackType.auto_booster));
    }

    /// <summary>Level L takes 3 L² ads. A save that the player loads has a level of its own.</summary>
    [Fact]
    public void Ads_raise_the_VIP_level_for_good()
    {
        var vip = PlayerService.BoosterVipService;
        Assert.Equal((0, 0), (vip.Level, vip.GetEffects().Count));
        for (var ad = 1; ad <= 12; ad++)
        {
            Singleton.Of<AdsService>().IncreaseNumberWatchAds();
            WorldMessenger.Pub(new WatchAdSucceed(""));
            Assert.Equal(ad < 3 ? 0 : ad < 12 ? 1 : 2, vip.Level);
        }

        Assert.Equal([0.04, 0.04, 0.006], vip.GetEffects().Select(static effect => Math.Round(effect.EffectValue, 4)));
        Singleton.Of<PlayerSaveLoadService>().AdsCollection.SaveData(new PlayerAdsCollection());
        WorldMessenger.Pub(default(SelectSnapshotFinish));
        Assert.Equal(0, vip.Level);
    }

    [Fact]
    public void The_dot_tells_of_the_first_look_then_of_what_a_sip_takes()
    {
        Assert.Equal(ShowNotificationType.dot, tonics.GetShowNotificationType());
        tonics.OnClickBoosterMainMenu();
        foreach (var tonic in tonics.Boosters)
        {
            Assert.Equal(ShowNotificationType.dot, tonics.GetShowNotificationType());
            tonics.GetBoosterFree(tonic.Id);
        }

        Assert.Equal(ShowNotificationType.none, tonics.GetShowNotificationType());
        tonics.UpdateRealTime(1800);
        Assert.Equal(ShowNotificationType.ad, tonics.GetShowNotificationType());
    }
}
