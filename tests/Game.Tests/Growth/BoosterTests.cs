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
    private const int AttackBoosterId = (int)BoosterType.attack;

    private readonly TestHost device = new();
    private readonly BoosterService boosters;

    public BoosterTests()
    {
        device.StartAsNewPlayer("en");
        _ = PlayerService.EffectService;
        boosters = PlayerService.BoosterService;
    }

    public void Dispose() => device.Dispose();

    /// <summary>
    /// Double speed doesn't shorten the booster, an ad pauses it, and it can't be activated again meanwhile.
    /// </summary>
    [Fact]
    public void A_booster_lasts_half_an_hour_of_play_time()
    {
        var attack = PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack);
        Assert.Equal(LogicCode.SUCCESS, boosters.GetBoosterFree(AttackBoosterId).LogicCode);
        Assert.Equal(LogicCode.BOOSTER_IS_IN_USE_TIME, boosters.OnReceiveBooster(AttackBoosterId).LogicCode);
        Assert.True(PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack) > attack);

        Singleton.Of<GameSpeed>().BaseSpeed = 2;
        device.RunSeconds(600);
        using (Singleton.Of<GameSpeed>().Multiply(0))
        {
            device.RunSeconds(60);
        }

        Assert.Equal(1200, boosters.GetPlayerBooster(AttackBoosterId).RemainTimeUse, 5f);
        device.RunSeconds(1210);
        Assert.False(boosters.GetPlayerBooster(AttackBoosterId).IsRunning);
        Assert.Equal(attack, PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack));
        Assert.NotEqual(LogicCode.SUCCESS, boosters.GetBoosterFree(AttackBoosterId).LogicCode);
    }

    /// <summary>The percentage is the same when the hero has many other bonuses.</summary>
    [Fact]
    public void The_attack_booster_raises_attack_by_the_percentage_that_it_shows()
    {
        Singleton.Of<EffectSources>().Add(new EffectSource(EffectGroup.others, static () => [EffectData.OfStat(StatType.attack, 30)]));
        WorldMessenger.Pub(default(ReloadEffectMessage));
        var attack = PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack).GetValueInDouble();
        boosters.OnReceiveBooster(AttackBoosterId);

        var effect = boosters.Boosters.Single(static booster => booster.Id == AttackBoosterId).ToEffectData(level: 1);
        Assert.Equal("Attack +10%", effect.GetDescription());
        Assert.Equal(1.1, PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack).GetValueInDouble() / attack, 4);
    }

    [Fact]
    public void Every_second_use_raises_the_booster_level_up_to_the_highest()
    {
        for (var use = 1; use <= 70; use++)
        {
            boosters.OnReceiveBooster(AttackBoosterId);
            Assert.Equal(Math.Min(1 + (use / 2), 30), boosters.GetPlayerBooster(AttackBoosterId).Level);
            boosters.UpdateRealTime(1800);
        }

        Assert.True(boosters.IsBoosterInMaxLevel(AttackBoosterId));
    }

    [Fact]
    public void The_auto_booster_renews_all_boosters_and_counts_as_watched_ads()
    {
        var adCount = Singleton.Of<AdsService>().GetAdCount();
        device.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_booster_vip));
        boosters.OnUnlockAutoBooster();
        boosters.UpdateRealTime(1);
        Assert.Contains(device.Labels(), static label => label.Text == "VIP 1");
        Assert.All(boosters.Boosters, booster => Assert.True(boosters.GetPlayerBooster(booster.Id).IsRunning));
        boosters.UpdateRealTime(1800);
        Assert.All(boosters.Boosters, booster => Assert.True(boosters.GetPlayerBooster(booster.Id).IsRunning));
        Assert.Equal(adCount + 6, Singleton.Of<AdsService>().GetAdCount());
        Assert.False(PlayerService.ShopService.IsOfUse(PlayerService.ShopService.GetPack("auto_booster")!.PackData!));
    }

    /// <summary>VIP level L takes 3 L² ads. Another save has a VIP level of its own.</summary>
    [Fact]
    public void Watched_ads_raise_the_VIP_level()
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
    public void The_button_shows_a_red_dot_until_its_first_click_then_free_boosters_or_ads()
    {
        Assert.Equal(ShowNotificationType.dot, boosters.GetShowNotificationType());
        boosters.OnClickBoosterMainMenu();
        foreach (var booster in boosters.Boosters)
        {
            Assert.Equal(ShowNotificationType.dot, boosters.GetShowNotificationType());
            boosters.GetBoosterFree(booster.Id);
        }

        Assert.Equal(ShowNotificationType.none, boosters.GetShowNotificationType());
        boosters.UpdateRealTime(1800);
        Assert.Equal(ShowNotificationType.ad, boosters.GetShowNotificationType());
    }
}
