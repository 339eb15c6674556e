using Notification;
using PlayerData.Message;
using Quest;
using Quest.Message;
using QuestBase;

namespace Game.Tests.Quests;

public sealed class DailyQuestTests : IDisposable
{
    private readonly TestHost device = new();

    public DailyQuestTests()
    {
        PlayerService.QuestService.CheatMainQuest(23);
    }

    private static DailyQuestService DailyQuests => PlayerService.QuestService.DailyQuestService;

    private static int Gems => PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger();

    public void Dispose() => device.Dispose();

    [Fact]
    public void A_daily_quest_can_be_claimed_once_and_counts_for_the_main_quest()
    {
        var quest = DailyQuests.GetDailyQuests().First(static quest => !DailyQuests.IsDailyQuestAd(quest.QuestId));
        Assert.Equal(LogicCode.DAILY_QUEST_NOT_CLAIMABLE, DailyQuests.ClaimOneQuest(quest.QuestId).LogicCode);
        Assert.Equal(LogicCode.DAILY_QUEST_NOT_HAVE_DATA, DailyQuests.ClaimOneQuest(999).LogicCode);
        quest.ToQuestState(QuestState.done_not_claim);
        Assert.Equal(LogicCode.SUCCESS, DailyQuests.ClaimOneQuest(quest.QuestId).LogicCode);
        Assert.Equal(LogicCode.DAILY_QUEST_NOT_CLAIMABLE, DailyQuests.ClaimOneQuest(quest.QuestId).LogicCode);
        Assert.Equal(15, Gems);
        Assert.True(PlayerService.QuestService.IsCurrentMainQuestClaimable());
    }

    [Fact]
    public void Claiming_all_daily_quests_leaves_out_those_that_need_an_ad()
    {
        var claimedCount = 0;
        WorldMessenger.Sub<ClaimDailyQuest>(message => claimedCount += message.NumberClaim);
        var quests = DailyQuests.GetDailyQuests();
        Assert.Equal(ShowNotificationType.none, DailyQuests.IsHaveClaimableQuest());
        quests.ForEach(static quest => quest.ToQuestState(QuestState.done_not_claim));
        Assert.Equal(ShowNotificationType.dot, DailyQuests.IsHaveClaimableQuest());
        DailyQuests.ClaimAllQuest();
        Assert.Equal(quests.Count(static quest => !DailyQuests.IsDailyQuestAd(quest.QuestId)), claimedCount);
        Assert.Equal(ShowNotificationType.ad, DailyQuests.IsHaveClaimableQuest());

        PlayerService.QuestService.CheatMainQuest(22);
        Assert.Equal(ShowNotificationType.none, DailyQuests.IsHaveClaimableQuest());
    }

    [Fact]
    public void Daily_quests_are_reset_at_midnight_or_when_another_save_is_loaded()
    {
        _ = SingleBehaviour.Of<TimeManager.TimeUpdateService>();
        DailyQuests.GetDailyQuests().ForEach(static quest => quest.ToQuestState(QuestState.done_not_claim));
        var oldQuest = DailyQuests.GetDailyQuests()[0];
        device.Now = device.Now.Date.AddDays(1).AddSeconds(-2);
        device.RunWithSaving(1);
        Assert.Same(oldQuest, DailyQuests.GetDailyQuests()[0]);
        device.Now = device.Now.AddSeconds(5);
        device.RunWithSaving(2);
        Assert.All(DailyQuests.GetDailyQuests(), static quest => Assert.Equal(QuestState.doing, quest.QuestState));
        Assert.Null(oldQuest.BaseQuest);

        var otherSave = new PlayerQuestCollection { TimeRefreshDailyQuest = { Start = device.Now.AddDays(-2) } };
        otherSave.DailyQuests.Add(1, new PlayerQuestBase { QuestId = 1, QuestState = QuestState.done });
        Singleton.Of<PlayerSaveLoadService>().QuestCollection.SaveData(otherSave);
        WorldMessenger.Pub(default(SelectSnapshotFinish));
        Assert.All(DailyQuests.GetDailyQuests(), static quest => Assert.Equal(QuestState.doing, quest.QuestState));
    }

    [Fact]
    public void An_ad_watched_across_midnight_gives_its_reward_once()
    {
        var quest = DailyQuests.GetDailyQuests().First(static quest => DailyQuests.IsDailyQuestAd(quest.QuestId));
        quest.ToQuestState(QuestState.done_not_claim);
        DailyQuests.RefreshDailyQuest();
        Assert.Equal(LogicCode.SUCCESS, DailyQuests.ClaimAdQuest(quest).LogicCode);
        Assert.Equal(LogicCode.DAILY_QUEST_NOT_CLAIMABLE, DailyQuests.ClaimAdQuest(quest).LogicCode);
        Assert.Equal(QuestState.doing, DailyQuests.GetDailyQuests().Find(other => other.QuestId == quest.QuestId)!.QuestState);
    }

    [Fact]
    public void Saved_quests_that_the_table_no_longer_has_are_ignored()
    {
        var savedQuests = new PlayerQuestCollection();
        savedQuests.DailyQuests.Add(777, new PlayerQuestBase { QuestId = 777, QuestState = QuestState.done_not_claim });
        DailyQuests.SetCollection(savedQuests);
        Assert.DoesNotContain(DailyQuests.GetDailyQuests(), static quest => quest.QuestId == 777);
        Assert.Equal(ShowNotificationType.none, DailyQuests.IsHaveClaimableQuest());
        DailyQuests.ClaimAllQuest();
        Assert.Equal(0, Gems);
    }
}
