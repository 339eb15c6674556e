using AssetLoad;
using BattlePass;
using BattlePass.Message;
using Player;
using PlayerData.Message;
using QuestBase;
using TimeManager;

namespace Game.Tests.Quests;

public sealed class BattlePassTests : IDisposable
{
    private const int UnlockQuestId = 42;

    private readonly TestHost device = new();

    private static BattlePassService Pass => PlayerService.BattlePassService;

    private static HeroService Heroes => PlayerService.HeroService;

    private static int Gems => PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger();

    public void Dispose() => device.Dispose();

    [Fact]
    public void A_season_begins_when_the_battle_pass_is_unlocked_and_lasts_thirty_days()
    {
        PlayerService.QuestService.CheatMainQuest(UnlockQuestId - 1);
        Assert.Equal(LogicCode.FAILED, Pass.OnEnterBattlePassCalculate().LogicCode);
        Assert.Empty(Pass.GetAllPlayerQuests());
        Assert.False(Pass.OnPurchaseBattlePassPremiumPack("battle_pass"));
        PlayerService.QuestService.CheatMainQuest(UnlockQuestId);
        Assert.Equal((1, 104), (Pass.GetLevel(), Pass.GetCurrentHeroShow()));
        Assert.NotEmpty(Pass.GetAllPlayerQuests());

        Pass.CheatLevelBp(7);
        Pass.CheatPremium();
        Pass.OnClaimBattlePassReward(2, isPremium: true);
        device.Now = device.Now.Date.AddDays(30).AddSeconds(-2);
        device.RunSeconds(1);
        Assert.Equal(7, Pass.GetLevel());
        device.RunSeconds(4);
        Assert.Equal((1, false, 102), (Pass.GetLevel(), Pass.IsUnlockPremium(), Pass.GetCurrentHeroShow()));
        Assert.Equal(BattlePassRewardState.locked, Pass.GetRewardState(2, isPremium: true));
        Assert.InRange(Pass.GetRemainTimeToEndSeason().TotalDays, 29.9, 30);
    }

    [Fact]
    public void No_season_begins_for_a_player_with_all_heroes_unless_it_is_paid_for()
    {
        UnlockBattlePass();
        Array.ForEach([.. Enumerable.Range(101, 8)], Heroes.OnEarnNewHero);
        Assert.Equal((LogicCode.SUCCESS, true), (Pass.OnEnterBattlePassCalculate().LogicCode, Pass.IsOffered));
        var newSeasons = 0;
        WorldMessenger.Sub<BpNewSeason>(() => newSeasons++);
        device.Now = device.Now.AddDays(31);
        device.RunSeconds(3);
        Assert.Equal((LogicCode.EVENT_BATTLE_PASS_ALREADY_OWNED_ALL_HEROES, false, 0),
            (Pass.OnEnterBattlePassCalculate().LogicCode, Pass.IsOffered, newSeasons));

        // A purchase that is completed after the end of the season begins the next one all the same.
        Assert.True(Pass.OnPurchaseBattlePassPremiumPack("battle_pass"));
        Assert.Equal((true, true), (Pass.IsOffered, Pass.IsUnlockPremium()));
        Assert.InRange(Pass.GetRemainTimeToEndSeason().TotalDays, 29, 30);
    }

    [Theory]
    [InlineData(3, 15, 30, 5, 5)]
    [InlineData(1, 0, 19, 1, 19)]
    [InlineData(30, 5, 20, 30, 5)]
    [InlineData(29, 10, 70, 30, 0)]
    public void Experience_raises_the_level(int level, int exp, int addedExp, int newLevel, int newExp)
    {
        UnlockBattlePass();
        Pass.CheatExp(exp);
        Pass.CheatLevelBp(level);
        Pass.CheatExp(addedExp);
        Assert.Equal((newLevel, newExp), (Pass.GetLevel(), Pass.GetExp()));
    }

    [Fact]
    public void Each_track_gives_one_reward_for_each_level_reached()
    {
        UnlockBattlePass();
        Pass.CheatLevelBp(3);
        Assert.Equal(LogicCode.EVENT_BATTLE_PASS_NOT_UNLOCK_ENOUGH_LEVEL, ClaimReward(4, false));
        Assert.Equal(LogicCode.EVENT_BATTLE_PASS_NOT_PURCHASE_PREMIUM, ClaimReward(2, true));
        Assert.Equal(LogicCode.SUCCESS, ClaimReward(1, false));
        Assert.Equal(LogicCode.EVENT_BATTLE_PASS_ALREADY_CLAIMED_REWARD, ClaimReward(1, false));
        Assert.Equal((50, 2), (Gems, Pass.GetFirstRewardClaimableAtLevel()));
        ClaimReward(2, false);
        ClaimReward(3, false);
        Assert.Equal((false, 3), (Pass.IsHaveClaimableReward(), Pass.GetFirstRewardClaimableAtLevel()));

        Assert.False(Pass.OnPurchaseBattlePassPremiumPack("nothing"));
        var gems = Gems;
        Assert.True(Pass.OnPurchaseBattlePassPremiumPack("battle_pass_plus"));
        Assert.Equal((gems + 8000, true, 1), (Gems, Pass.IsHaveClaimableReward(), Pass.GetFirstRewardClaimableAtLevel()));
        Assert.Equal(LogicCode.SUCCESS, ClaimReward(2, true));
        Assert.Equal(gems + 8300, Gems);
    }

    [Fact]
    public void The_first_premium_level_gives_the_hero_of_the_season()
    {
        UnlockBattlePass();
        Pass.CheatPremium();
        Assert.Equal(LogicCode.EVENT_BATTLE_PASS_HERO_NOT_HAVE_TO_CHANGE, Pass.OnChangeHero(112).LogicCode);

        // If the player gets the hero elsewhere, the battle pass offers another one.
        Heroes.OnEarnNewHero(104);
        Assert.Equal(102, Pass.GetCurrentHeroShow());
        Assert.Equal(LogicCode.SUCCESS, Pass.OnChangeHero(107).LogicCode);
        Assert.True(Pass.CanShowSwapHero());
        ClaimReward(1, true);
        Assert.True(Heroes.IsHeroOwned(107));
        Assert.Equal((107, false), (Pass.GetCurrentHeroShow(), Pass.CanShowSwapHero()));
        Assert.Equal(new ResourceItem(ResourceType.hero, 107, 1), Pass.GetResourceItem(Pass.GetBattlePassRewardOfCurrentSeason()[0], true));
    }

    [Fact]
    public void Gems_replace_a_hero_whom_the_player_owns()
    {
        UnlockBattlePass();
        Array.ForEach([.. Enumerable.Range(101, 8)], Heroes.OnEarnNewHero);
        Pass.CheatPremium();
        ClaimReward(1, true);
        Assert.Equal(1500, Gems);
    }

    [Fact]
    public void Quests_give_experience_and_are_reset_each_day_or_week()
    {
        UnlockBattlePass();
        var quests = Pass.GetAllPlayerQuests();
        var dailyQuest = quests.First(static quest => Pass.GetQuestData(quest) is { ResetType: QuestResetType.daily, IsPremium: false });
        var weeklyQuest = quests.First(static quest => Pass.GetQuestData(quest) is { ResetType: QuestResetType.weekly, IsPremium: false });
        var premiumQuest = quests.First(static quest => Pass.GetQuestData(quest).IsPremium);
        Assert.Equal(LogicCode.EVENT_BATTLE_PASS_NOT_HAVE_PLAYER_QUEST, Pass.OnClaimQuest(999).LogicCode);
        Assert.Equal(LogicCode.EVENT_BATTLE_PASS_QUEST_IS_NOT_CLAIMABLE, Pass.OnClaimQuest(dailyQuest.QuestId).LogicCode);
        premiumQuest.ToQuestState(QuestState.done_not_claim);
        Assert.False(Pass.IsHaveClaimableQuest());
        Assert.Equal(LogicCode.EVENT_BATTLE_PASS_NOT_PURCHASE_PREMIUM, Pass.OnClaimQuest(premiumQuest.QuestId).LogicCode);
        dailyQuest.ToQuestState(QuestState.done_not_claim);
        weeklyQuest.ToQuestState(QuestState.done_not_claim);
        Assert.True(Pass.IsHaveClaimableQuest());
        Pass.OnClaimQuest(dailyQuest.QuestId);
        Pass.OnClaimQuest(weeklyQuest.QuestId);
        Assert.Equal(13, Pass.GetExp());

        PassMidnights(1);
        Assert.Equal((QuestState.doing, QuestState.done), (dailyQuest.QuestState, weeklyQuest.QuestState));
        PassMidnights(6);
        Assert.Equal(QuestState.doing, weeklyQuest.QuestState);
    }

    [Fact]
    public void Switching_to_another_save_continues_its_season_for_at_most_thirty_days()
    {
        UnlockBattlePass();
        var questBefore = Pass.GetAllPlayerQuests()[0];
        var otherSave = new PlayerBattlePassCollection();
        otherSave.OnNewSeason();
        (otherSave.Season.Level, otherSave.Season.HeroShowing, otherSave.Season.Period.End) = (12, 105, device.Now.AddDays(300));
        Singleton.Of<PlayerSaveLoadService>().BattlePassCollection.SaveData(otherSave);
        WorldMessenger.Pub(default(SelectSnapshotFinish));
        Assert.Null(questBefore.BaseQuest);
        Assert.NotEmpty(Pass.GetAllPlayerQuests());
        Assert.Equal((12, 105), (Pass.GetLevel(), Pass.GetCurrentHeroShow()));
        Assert.InRange(Pass.GetRemainTimeToEndSeason().TotalDays, 29, 30);
    }

    /// <summary>A clock that is a month ahead does not end a season for good, neither during play nor across a restart.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_season_ended_by_a_wrong_clock_continues_once_the_clock_is_right(bool isNextStart)
    {
        UnlockBattlePass();
        Pass.CheatLevelBp(7);
        Pass.OnPurchaseBattlePassPremiumPack("battle_pass");
        ClaimReward(2, true);
        PassMidnights(10);
        var timeLeft = Pass.GetRemainTimeToEndSeason();
        TimeService.CheatTime = 31 * 24 * 3600;
        device.RunSeconds(2);
        Assert.Equal((1, false), (Pass.GetLevel(), Pass.IsUnlockPremium()));

        // What is bought under the wrong date counts for the next season.
        Pass.OnPurchaseBattlePassPremiumPack("battle_pass_plus");
        ClaimReward(1, false);
        TimeService.CheatTime = 0;
        if (isNextStart)
        {
            var battlePassSaves = Singleton.Of<PlayerSaveLoadService>().BattlePassCollection;
            battlePassSaves.SaveData(SavedFields.Read<PlayerBattlePassCollection>(
                Platform.DocumentJson.Read(SavedFields.Write(battlePassSaves.SnapshotFromDevice!, forDevice: true))));
            WorldMessenger.Pub(default(SelectSnapshotFinish));
        }
        else
        {
            device.RunSeconds(2);
        }

        Assert.Equal((7, true, 104), (Pass.GetLevel(), Pass.IsUnlockPremium(), Pass.GetCurrentHeroShow()));
        Assert.Equal((BattlePassRewardState.claimed, BattlePassRewardState.claimable),
            (Pass.GetRewardState(2, true), Pass.GetRewardState(1, false)));
        Assert.Equal(timeLeft.TotalHours, Pass.GetRemainTimeToEndSeason().TotalHours, 0.1);
        Assert.All(Pass.GetAllPlayerQuests(), static quest => Assert.NotNull(quest.BaseQuest));

        PassMidnights(20);
        Assert.Equal((1, true, BattlePassRewardState.claimed), (Pass.GetLevel(), Pass.IsUnlockPremium(), Pass.GetRewardState(1, false)));
        Assert.InRange(Pass.GetRemainTimeToEndSeason().TotalDays, 29, 30);
    }

    [Fact]
    public void Every_season_has_a_hero_and_every_level_has_rewards_that_can_be_given()
    {
        var data = Singleton.Of<LoadResourceService>().LoadCsv<BattlePassConfigData>();
        Assert.Equal(BattlePassConstant.MAX_LEVEL, data.Rewards.Count);
        Assert.All(
            data.Rewards, static row => Assert.True(ResourceService.CanAdd(row.NormalReward) && ResourceService.CanAdd(row.PremiumReward)));
        Assert.Equal((102, 105, 108, 104), (data.GetHeroInSeason(8, []), data.GetHeroInSeason(1, [102, 103]),
            data.GetNextHeroSeason(5, []), data.GetNextHeroSeason(6, [])));
    }

    private static void UnlockBattlePass()
    {
        PlayerService.QuestService.CheatMainQuest(UnlockQuestId);
        Assert.Equal(LogicCode.SUCCESS, Pass.OnEnterBattlePassCalculate().LogicCode);
    }

    private static int ClaimReward(int level, bool isPremium) => Pass.OnClaimBattlePassReward(level, isPremium).LogicCode;

    private void PassMidnights(int days)
    {
        device.Now = device.Now.AddDays(days);
        device.RunSeconds(2);
    }
}
