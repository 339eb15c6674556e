using Ads;
using Gacha;
using Gameplay.Campaign;
using Gameplay.Mode.Campaign.Message;
using Platform;
using PubSub.Scope;
using Quest;
using QuestBase;
using TimeManager;
using Tutorial;

namespace Game.Tests.Home;

/// <summary>Tests the main quest with its pointing hand, the daily quests, and the tutorial dialogs.</summary>
public sealed class GuidanceTests : IDisposable
{
    private readonly TestHost host = new();

    public GuidanceTests() => host.StartAsNewPlayer("en");

    private static bool IsHandShown => UIController.ActivityTutorial.Find<TutorialHand>() is { Visible: true };

    private static QuestService Quests => PlayerService.QuestService;

    public void Dispose() => host.Dispose();

    [Fact]
    public void Main_quest_button_opens_the_view_and_claims_the_finished_quest()
    {
        PlayerService.MoneyService.AddMoney(MoneyType.gold, 10);
        host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
        host.Click("Go");
        host.RunSeconds(0.5);
        Assert.True(host.Nodes().OfType<TutorialHand>().Single().Visible);
        Assert.True(TutorialHand.IsPointing(host.Nodes().OfType<SheetEnhanceStats>().Single()));

        PlayerService.PlayerStatsService.CheatStatLevel(Character.StatType.attack, 3);
        host.Click("Claim");
        Assert.Equal(2, Quests.GetCurrentMainQuestId());
        Assert.Contains(host.Labels(), static text => text.Text == "Beat 10 foes");
        Assert.DoesNotContain(host.Labels(), static text => text.Text is "Go" or "Claim");
    }

    [Fact]
    public void Tutorial_hand_points_at_the_next_button_for_a_quest_to_level_up_heroes()
    {
        const int LevelUpHeroesQuest = 32;
        PlayerService.MoneyService.AddMoney(MoneyType.exp_shard, 10);
        Quests.CheatMainQuest(LevelUpHeroesQuest);
        host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
        host.Click("Go");
        host.RunSeconds(1);
        while (!Quests.IsCurrentMainQuestClaimable())
        {
            Assert.True(host.RunUntil(static () => TutorialHand.Target is not null, 1));
            host.Click(TutorialHand.Target!.Center);
            PlayerService.MoneyService.AddMoney(MoneyType.exp_shard, 10);
        }

        Assert.Equal((5, null), (PlayerService.HeroService.GetTotalHeroLevel(), TutorialHand.Target));
    }

    [Fact]
    public void Tutorial_hand_stays_at_the_fight_button_of_the_dungeon_for_its_quest()
    {
        const int EnterGoldDungeonQuest = 34;
        Quests.CheatMainQuest(EnterGoldDungeonQuest);
        host.Game.Canvas.Fit(1900, 1030);
        host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
        host.Click("Go");
        for (var i = 0; i < 25; i++)
        {
            host.RunSeconds(1);
            Assert.Equal("Fight", TutorialHand.Target?.Find<Label>()?.Text);
        }
    }

    /// <summary>The mini game gives the ore that the quest needs, but not in every room.</summary>
    [Fact]
    public void Tutorial_hand_leads_through_the_mini_game_for_a_quest_and_then_out_of_it()
    {
        const int EarnOreQuest = 37;
        Quests.CheatMainQuest(EarnOreQuest);
        PlayerService.MoneyService.SetMoney(MoneyType.mini_game_torch, new BigNumber(UnitType.normal, 400));
        host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
        PlayerService.TutorialService.InitTutorials();
        host.Click("Go");
        for (var torch = 0; torch < 400 && !Quests.IsCurrentMainQuestClaimable(); torch++)
        {
            host.RunSeconds(2);
            if (UIController.Modals.CurrentKey != ModalType.modal_mini_game)
            {
                host.RunUntilEnded(UIService.CloseModalAsync());
                host.RunSeconds(2);
            }

            host.Click(Assert.IsType<MiniGame.Array2DPoint>(TutorialHand.Target).Center);
        }

        host.RunSeconds(1);
        Assert.Null(TutorialHand.Target);
        host.RunUntilEnded(UIService.CloseAllModalsAsync());
        host.RunSeconds(8);
        host.Click(Assert.IsType<CloseSheetButtonUI>(TutorialHand.Target).Center);
        Assert.True(UIService.IsInMainMenu);
    }

    [Theory]
    [InlineData(3, false)]
    [InlineData(6, true)]
    [InlineData(13, true)]
    [InlineData(62, false)]
    public void Tutorial_hand_points_at_the_main_quest_after_a_pause_during_the_first_quests(int quest, bool isHandExpected)
    {
        PlayerService.MoneyService.AddMoney(MoneyType.gold, 10_000);
        Quests.CheatMainQuest(quest);
        host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
        Assert.Equal(QuestType.enhance, Quests.GetCurrentMainQuest().BaseQuest!.QuestType);
        Quests.CheatMainQuest(quest);
        host.RunSeconds(19);
        Assert.False(IsHandShown);
        host.RunSeconds(3.5);
        Assert.Equal(isHandExpected, IsHandShown);
        host.RunSeconds(3);
        Assert.False(IsHandShown);
    }

    /// <summary>Players who have just returned have claimed their idle reward in the start popup.</summary>
    [Fact]
    public void Tutorial_hand_leads_to_the_idle_reward_only_once_there_is_one()
    {
        const int ClaimIdleRewardQuest = 14;
        PlayerService.IdleRewardService.OnClickClaimReward();
        Quests.CheatMainQuest(ClaimIdleRewardQuest);
        host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
        host.RunSeconds(1);
        host.RunUntilEnded(UIService.CloseAllModalsAsync());
        Assert.False(host.RunUntil(static () => IsHandShown, 280));

        host.Sleep(TimeSpan.FromMinutes(5));
        Assert.True(host.RunUntil(static () => IsHandShown, 22));
        host.Click(TutorialHand.Target!.Center);
        Assert.True(Quests.IsCurrentMainQuestClaimable());
    }

    /// <summary>
    /// The quests are to summon, which needs gems or the next ad, to finish a daily quest, and to finish a research.
    /// </summary>
    [Theory]
    [InlineData(8)]
    [InlineData(23)]
    [InlineData(41)]
    public void Tutorial_hand_does_not_lead_to_views_where_the_player_can_only_wait(int quest)
    {
        var (gacha, alchemy) = (PlayerService.GachaService, PlayerService.AlchemyService);
        PlayerService.MoneyService.AddMoney(MoneyType.ore, 40);
        Quests.CheatMainQuest(quest);
        host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
        host.RunSeconds(1);
        gacha.GachaByAds(GachaType.skill);
        alchemy.EnhanceResearch(alchemy.Board.Nodes[0].Id);
        host.RunUntilEnded(UIService.CloseAllModalsAsync());
        Assert.False(host.RunUntil(static () => IsHandShown, 60));

        PlayerService.MoneyService.AddMoney(MoneyType.gem, 200);
        DefeatEnemies(100);
        alchemy.ReduceTimeByGem();
        Assert.True(host.RunUntil(static () => IsHandShown, 22));
    }

    [Fact]
    public void Tutorial_hand_appears_less_often_while_the_player_is_absent()
    {
        PlayerService.MoneyService.AddMoney(MoneyType.gold, 10_000);
        Quests.CheatMainQuest(6);
        host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
        var secondsWithHand = 0;
        for (var second = 0; second < 600; second++)
        {
            host.RunSeconds(1);
            secondsWithHand += IsHandShown ? 1 : 0;
        }

        Assert.InRange(secondsWithHand, 12, 36);
    }

    /// <summary>The quest only says which stage has to be won, not how.</summary>
    [Fact]
    public void Tutorial_hand_leads_to_the_training_after_a_lost_boss_fight_and_then_back()
    {
        PlayerService.MoneyService.AddMoney(MoneyType.gold, 10_000);
        Quests.CheatMainQuest(5);
        host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
        PlayerService.CampaignService.CurrentWave = CampaignConstant.WAVE_LOOP;
        WorldMessenger.Pub<CampaignScope, CampaignWaveChange>(new CampaignWaveChange(CampaignConstant.WAVE_LOOP));
        WorldMessenger.Pub<CampaignScope, CampaignLoseMessage>(new CampaignLoseMessage(LoseType.Boss));
        WorldMessenger.Pub<CampaignScope, CampaignWaveChange>(new CampaignWaveChange(CampaignConstant.WAVE_LOOP));
        host.RunSeconds(22);
        host.Click(TutorialHand.Target!.Center);
        host.RunSeconds(1);
        host.Click(TutorialHand.Target!.Center);
        Assert.Equal(2, PlayerService.PlayerStatsService.GetStatLevel(Character.StatType.health));

        PlayerService.PlayerStatsService.CheatStatLevel(Character.StatType.attack, 30);
        Assert.True(host.RunUntil(static () => TutorialHand.Target?.Find<Label>()?.Text == "Fight", 22));
    }

    [Fact]
    public void Daily_quest_ad_that_is_left_early_gives_nothing_until_one_is_watched()
    {
        Singleton.Of<AdsService>().InitializeAdSdk();
        Singleton.Of<AdsService>().Initialize();
        Quests.CheatMainQuest(23);
        var dailyQuests = Quests.DailyQuestService;
        var quest = dailyQuests.GetDailyQuests().First(quest => dailyQuests.IsDailyQuestAd(quest.QuestId));
        quest.ToQuestState(QuestState.done_not_claim);
        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_daily_quest));

        host.Click(host.Nodes().OfType<AdsButtonUI>().First().Center);
        host.RunSeconds(1);
        host.RunUntilEnded(UIService.OnAndroidBackButtonTrigger());
        host.RunSeconds(1);
        Assert.Equal(QuestState.done_not_claim, quest.QuestState);

        host.Click(host.Nodes().OfType<AdsButtonUI>().First().Center);
        host.RunSeconds(RunningAd.RewardSeconds + 5);
        Assert.Equal(QuestState.done, quest.QuestState);
        Assert.Equal(15, PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger());
    }

    [Fact]
    public void Daily_quests_are_replaced_at_midnight_while_their_modal_is_open()
    {
        Quests.CheatMainQuest(120);
        Quests.DailyQuestService.GetDailyQuests()[0].ToQuestState(QuestState.done_not_claim);
        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_daily_quest));
        TimeService.CheatTime = TimeService.GetTimeRemainEndOfDay.TotalSeconds - 2;
        host.RunSeconds(1);
        Assert.Contains(host.Nodes().OfType<QuestButtonUI>(), static button => button.Interactable);
        TimeService.CheatTime += 3;
        host.RunSeconds(3);
        Assert.All(host.Nodes().OfType<QuestButtonUI>(), static button => Assert.False(button.Interactable));
        Assert.True(host.Nodes().OfType<TimeRemainUI>().Single().RemainTime.TotalHours > 23);

        // The new quests count what the player does.
        var firstQuest = Quests.DailyQuestService.GetDailyQuests()[0];
        DefeatEnemies(firstQuest.BaseQuest!.QuestData.RequireNumber);
        Assert.Contains(host.Nodes().OfType<QuestButtonUI>(), static button => button.Interactable);
        host.Click("Claim");
        Assert.Equal(QuestState.done, firstQuest.QuestState);
    }

    [Fact]
    public void Tutorial_dialogs_open_one_after_another()
    {
        var closedDialogs = 0;
        TutorialHelper.ShowTutorialDialog("first", OpenSecondDialog, 0, BoardPosition.left).Forget();
        TutorialHelper.ShowTutorialDialog("third", null, 0.5f, BoardPosition.top).Forget();
        host.RunSeconds(0.7);
        host.Click("first");
        host.RunSeconds(0.7);
        Assert.Equal(1, closedDialogs);
        host.Click("second");
        host.RunSeconds(0.7);
        host.Click("third");
        host.RunSeconds(0.7);
        Assert.Equal(0, UIController.ActivityTutorial.Count);

        void OpenSecondDialog()
        {
            closedDialogs++;
            TutorialHelper.ShowTutorialDialog("second", null, 0, BoardPosition.bottom).Forget();
        }
    }

    private static void DefeatEnemies(int count)
    {
        for (var i = 0; i < count; i++)
        {
            PubSub.WorldMessenger.Pub(default(Character.Message.EnemyCampaignDieMessage));
        }
    }
}
