using System.Text.Json;
using EventAngryGiant;
using FacebookBackend;
using Gameplay.Campaign;
using Gameplay.Dungeon;
using Platform;
using Tracking;
using Trait;

namespace Game.Tests.Player;

public sealed class TrackingTests : IDisposable
{
    private readonly TempFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void Events_have_their_parameters_with_the_right_types()
    {
        var sentEvents = RecordEvents(() =>
        {
            FirebaseButtonClickTracker.LogMainMenuHero();
            FirebaseButtonClickTracker.LogGachaNormal("gear");
            FirebaseTraitTracker.LogTrait([new PlayerTrait { ID = 4 }, new PlayerTrait { ID = 9 }]);
            FirebaseWorldLandTracker.LogLandChange(LandActionType.equip_hero, 2, 101);
            FirebaseWorldLandTracker.LogLandChange(LandActionType.level_up, 2, 101);
            FirebaseProductShowTracker.LogProductShow("pack", ProductShowPositionType.shop_special, 0);
            FirebaseResourceTracker.LogSpendResource(
                new ResourceItem(ResourceType.money, (int)MoneyType.gem, 250), SpendSource.buy_hero, "103");
            FirebaseRingDungeonTracker.LogRingDungeon(3, 2, [new() { Wave = 1, Options = [7, 8, 9], SelectedOption = 8 }]);
            FirebaseBattleEndTracker.LogBattleEndEventAngryGiant(
                BattleEndResultEnum.other, new DungeonTrackingBattleEndMemo { StageId = 1, PlayTime = 9.9, HeroUsed = [3, 7] },
                EventAngryGiantRankType.gold);
        });

        Assert.Equal(
            """
            {"event":"button_click","category":"main_menu","name":"hero"}
            {"event":"button_click","category":"crate","name":"gacha_11_gear"}
            {"event":"trait","trait_1":4,"trait_2":9,"trait_3":-1,"trait_4":-1,"trait_5":-1}
            {"event":"land_change","action_type":"equip_hero","land_id":2,"hero_id":101}
            {"event":"land_change","action_type":"level_up","land_id":2,"hero_id":null}
            {"event":"product_show","product_id":"pack","position":"shop_special","time_left":null}
            {"event":"spend_resource","item_category":0,"item_id":1,"source":"buy_hero","source_id":"103","value":250,"remaining_value":0}
            {"event":"ring_dungeon","level":3,"max_wave":2,"ring_1":"{\"options\":[7,8,9],\"picked\":8}"}
            {"event":"battle_end","battle_type":"ANGRY EVENT","stage_id":1,"win":2,"play_time":9,"hero_used":"[3,7]","max_wave":0,"battle_info":"{\"player_rank\":\"gold\"}"}
            """.ReplaceLineEndings("\n"),
            string.Join('\n', sentEvents));
    }

    [Fact]
    public void Hero_stats_are_reported_only_for_won_campaign_battles()
    {
        var memo = new CampaignTrackingBattleEndMemo { StageId = 10105, StartWave = 1, MaxWave = -1 };

        Assert.Single(RecordEvents(() => FirebaseBattleEndTracker.LogBattleEndCampaign(BattleEndResultEnum.lose, memo)));
        var winEvents = RecordEvents(() => FirebaseBattleEndTracker.LogBattleEndCampaign(BattleEndResultEnum.win, memo));

        Assert.Equal(2, winEvents.Count);
        Assert.Contains("\"battle_info\":\"{\\\"start_time\\\":", winEvents[0]);
        Assert.StartsWith("{\"event\":\"battle_stats\",\"stage_id\":10105,", winEvents[1]);
        Assert.Contains("\"triple_shot\":1", winEvents[1]);
    }

    [Fact]
    public void Rings_are_reported_when_bought_but_not_when_earned()
    {
        var ring = new ResourceItem(ResourceType.ring, 5, 1);

        var sentEvents = RecordEvents(() =>
        {
            FirebaseResourceTracker.LogEarnResource(ring, EarnSource.ring_dismantle, null);
            FirebaseResourceTracker.LogBuyResource(ring, EarnSource.shop, "pack");
        });

        Assert.StartsWith("{\"event\":\"buy_resource\"", Assert.Single(sentEvents));
    }

    /// <summary>
    /// If a player has paid to remove ads, rewards for ads are reported as bought, but not those of the mine.
    /// </summary>
    [Fact]
    public void Rewards_of_the_mine_are_always_reported_as_earned()
    {
        var sentEvents = RecordEvents(static () =>
        {
            Singleton.Of<Ads.AdsService>().OnAddNewRemoveAd(-1);
            for (var load = 0; load < 3; load++)
            {
                PlayerService.MinerService.ClaimIdleReward(static _ => { });
            }
        });

        Assert.Equal(3, sentEvents.Count(static line =>
            line.StartsWith("{\"event\":\"earn_resource\"", StringComparison.Ordinal) && line.Contains("\"idle_reward_mine\"")));
    }

    [Fact]
    public void Click_on_the_battle_pass_is_reported_only_if_it_opens()
    {
        var sentEvents = RecordEvents(static () =>
        {
            var button = SideButtons.All.Single(static button => button.Place == SideButtonPlace.battle_pass);
            button.Open();
            PlayerService.QuestService.CheatMainQuest(42);
            button.Open();
        });

        Assert.Single(sentEvents, static line => line.Contains("\"name\":\"battle_pass\""));
    }

    [Fact]
    public void With_cheats_only_booster_upgrades_are_reported()
    {
        var sentEvents = RecordEvents(() =>
        {
            PlayerService.IsCheating = true;
            FirebaseButtonClickTracker.LogShopGacha();
            FirebaseTracker.LogIntro(1, 2);
            Singleton.Of<AppsFlyerService>().Initialize();
            Singleton.Of<AppsFlyerService>().LogEventFirstOpen();
            Singleton.Of<AppsFlyerService>().LogEventAdComplete("roulette", new("net", "unit", "REWARDED", "roulette", 1));
            FirebaseUpgradePowerTracker.LogUpgradeBooster(2, 3);
        }, withProperties: true);

        Assert.Equal("""{"event":"upgrade_power","power_type":"BOOSTER","power_id":"2","level":3}""", Assert.Single(sentEvents));
    }

    [Fact]
    public void First_start_is_reported_as_soon_as_attribution_is_initialised()
    {
        var sentEvents = RecordEvents(() =>
        {
            var attribution = Singleton.Of<AppsFlyerService>();
            attribution.CallFirstOpenAfterInit();
            attribution.LogEventClickBooster1();
            attribution.Initialize();
        });

        Assert.Equal(["""{"attribution":"af_click_booster_1"}""", """{"attribution":"af_first_open"}"""], sentEvents);
    }

    [Fact]
    public void Each_start_is_reported_to_the_social_network()
    {
        var sentEvents = RecordEvents(() =>
        {
            Singleton.Of<FacebookService>().Initialize();
            Singleton.Of<FacebookService>().Initialize();
        });

        Assert.Equal(["""{"social":"activate_app"}""", """{"social":"activate_app"}"""], sentEvents);
    }

    [Fact]
    public void Changed_user_properties_are_sent_before_the_next_event()
    {
        var sentEvents = RecordEvents(() =>
        {
            PlayerService.MoneyService.AddMoney(MoneyType.gold, new BigNumber(UnitType.normal, 12.5));
            FirebaseAdsTracker.LogAdsClick();
            Singleton.Of<TrackingService>().IncreaseIAP();
            FirebaseAdsTracker.LogAdsReward();
        }, withProperties: true);

        Assert.Equal(4, sentEvents.Count);
        Assert.Contains("\"max_stage\":\"10101\"", sentEvents[0]);
        Assert.Contains("\"remaining_coin\":\"12.50\"", sentEvents[0]);
        Assert.Equal("""{"event":"user_properties","iap_count":"1"}""", sentEvents[2]);
    }

    [Fact]
    public void Online_time_counts_from_the_login_and_never_decreases()
    {
        using var device = new TestHost(folder);
        var tracking = Singleton.Of<TrackingService>();
        PlayerService.PlayerAuthService.OnLogin();

        device.Now = device.Now.AddSeconds(90);
        tracking.UpdateRealTime(1);
        device.Now = device.Now.AddHours(1);
        tracking.UpdateRealTime(1);
        device.Now = device.Now.AddHours(-3);
        tracking.UpdateRealTime(1);

        Assert.Equal(3690, tracking.GetOnlineTime());
    }

    [Fact]
    public void Event_log_ignores_write_errors_and_has_a_maximum_size()
    {
        Directory.CreateDirectory(Path.Combine(folder, "device", "events.log"));
        using (new TestHost(folder))
        {
            FirebaseAdsTracker.LogAdsClick();
        }

        Directory.Delete(Path.Combine(folder, "device", "events.log"));
        using (new TestHost(folder))
        {
            for (var i = 0; i < 1000; i++)
            {
                PlatformServices.Current.Analytics.LogEvent("long", new EventParameter("text", new string('x', 10_000)));
            }
        }

        Assert.InRange(
            Directory.GetFiles(Path.Combine(folder, "device"), "events.log*").Sum(file => new FileInfo(file).Length), 1, 3 << 20);
    }

    private List<string> RecordEvents(Action play, bool withProperties = false)
    {
        using (new TestHost(folder))
        {
            play();
        }

        var path = Path.Combine(folder, "device", "events.log");
        var lines = File.ReadAllLines(path);
        File.Delete(path);
        return [.. lines
            .Where(line => withProperties || !line.Contains("\"event\":\"user_properties\""))
            .Select(line =>
            {
                Assert.True(JsonDocument.Parse(line).RootElement.TryGetProperty("time", out _));
                return "{" + line[(line.IndexOf(',') + 1)..];
            })];
    }
}
