using Diary;
using PlayerData.Message;
using QuestBase;

namespace Game.Tests.Quests;

public sealed class DiaryTests : IDisposable
{
    private readonly TestHost device = new();

    private static DiaryService Diary => PlayerService.DiaryService;

    private static int Gems => PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger();

    public void Dispose() => device.Dispose();

    [Fact]
    public void The_diary_opens_with_main_quest_35_for_thirty_days()
    {
        Assert.False(Diary.IsOpenEvent());
        ClaimMainQuest(DiaryConstant.MAIN_QUEST_ID_CONDITION);
        Assert.True(Diary.IsOpenEvent());
        Assert.Equal(0, Diary.GetDayIndex());
        Assert.Equal(Enumerable.Range(0, 30), Diary.GetDayIndexs());

        device.Now = device.Now.Date.AddDays(1);
        Assert.Equal((false, true), (Diary.IsLockQuest(1), Diary.IsLockQuest(2)));
        device.Now = device.Now.AddDays(29).AddSeconds(-0.5);
        Assert.True(Diary.IsOpenEvent());
        device.Now = device.Now.AddSeconds(0.5);
        Assert.False(Diary.IsOpenEvent());

        // The next main quest opens the diary again, with the progress that it had.
        var quest = Diary.GetQuestInDay(0)[0];
        quest.ToQuestState(QuestState.done_not_claim);
        Diary.ClaimOneQuest(0, quest.QuestId);
        ClaimMainQuest(50);
        Assert.True(Diary.IsOpenEvent());
        Assert.Equal((0, 1, QuestState.done), (Diary.GetDayIndex(), Diary.GetQuestCompleted(), Diary.GetQuestInDay(0)[0].QuestState));
    }

    /// <summary>
    /// With an hour of play a day, a hero defeats some 700 enemies of the campaign and wins 120 waves. Other quests of the
    /// diary need less time.
    /// </summary>
    [Fact]
    public void An_hour_a_day_completes_the_diary_before_it_closes()
    {
        Diary.FirstInitEvent();
        var quests = Diary.GetDayIndexs().SelectMany(Diary.GetQuestInDay).Select(static quest => quest.BaseQuest!.QuestData).ToArray();
        Assert.All(quests.Where(static quest => quest.QuestTarget == QuestTarget.enemy_campaign),
            static quest => Assert.InRange(quest.RequireNumber, 1, 25 * 700));
        Assert.All(quests.Where(static quest => quest is { QuestType: QuestType.clear_any_mode, QuestTarget: QuestTarget.campaign }),
            static quest => Assert.InRange(quest.RequireNumber, 1, 25 * 120));
    }

    [Fact]
    public void A_completed_diary_does_not_open_again()
    {
        Diary.FirstInitEvent();
        Diary.CheatCompletedAllQuests();
        Assert.All(Diary.GetDayIndexs(), static day => Diary.ClaimQuest(day));
        Assert.Equal(Diary.GetDayIndexs().Sum(static day => Diary.GetQuestInDay(day).Count), Diary.GetQuestCompleted());
        Assert.False(Diary.IsCompleted);
        Assert.All(Diary.BonusRewards, static gift => Diary.ClaimBonusReward(gift.RequiredCount));
        Assert.True(Diary.IsCompleted);
        device.Now = device.Now.AddDays(31);
        Diary.FirstInitEvent();
        Assert.False(Diary.IsOpenEvent());
    }

    [Fact]
    public void The_diary_opens_at_the_start_if_its_main_quest_was_passed_before()
    {
        PlayerService.QuestService.CheatMainQuest(int.MaxValue);
        Assert.True(PlayerService.QuestService.IsCompletedAllMainQuest());
        Assert.True(Diary.IsOpenEvent());
    }

    [Fact]
    public void Quests_of_later_days_count_at_once_but_are_claimable_only_on_their_day()
    {
        PlayerService.QuestService.CheatMainQuest(36);
        var quest = Diary.GetQuestInDay(1)[0];
        PlayerService.CampaignService.CheatState(10802);
        Assert.Equal(QuestState.done_not_claim, quest.QuestState);
        Diary.ClaimQuest(0);
        Assert.False(Diary.CanShowNotification());
        device.Now = device.Now.AddDays(1);
        Assert.True(Diary.CanShowNotification());
    }

    [Fact]
    public void Quests_and_gifts_can_be_claimed_once()
    {
        Diary.FirstInitEvent();
        var quest = Diary.GetQuestInDay(0)[0];
        Assert.Equal(LogicCode.DIARY_QUEST_NOT_HAVE_DATA_OF_DAY, Diary.ClaimOneQuest(30, quest.QuestId).LogicCode);
        Assert.Equal(LogicCode.DIARY_QUEST_NOT_HAVE_CLAIMABLE_QUEST_TO_CLAIM, Diary.ClaimOneQuest(0, quest.QuestId).LogicCode);
        quest.ToQuestState(QuestState.done_not_claim);
        Assert.Equal(LogicCode.SUCCESS, Diary.ClaimOneQuest(0, quest.QuestId).LogicCode);
        Assert.Equal(LogicCode.DIARY_QUEST_NOT_HAVE_CLAIMABLE_QUEST_TO_CLAIM, Diary.ClaimOneQuest(0, quest.QuestId).LogicCode);
        Assert.Equal((15, 1), (Gems, Diary.GetQuestCompleted()));

        Diary.ClaimBonusReward(10);
        Assert.Equal(15, Gems);
        Diary.CheatCompletedAllQuests();
        Assert.All(Diary.GetDayIndexs().Take(9), static day => Diary.ClaimQuest(day));
        var gemsBefore = Gems;
        Assert.True(Diary.CanClaimBonusReward(10));
        Diary.ClaimBonusReward(10);
        Diary.ClaimBonusReward(10);
        Assert.Equal(gemsBefore + 100, Gems);
    }

    [Fact]
    public void Switching_to_another_save_continues_its_diary_for_at_most_thirty_days()
    {
        Diary.FirstInitEvent();
        var questBefore = Diary.GetQuestInDay(0)[0];
        var otherSave = new PlayerDiaryCollection { QuestCompleted = 12 };
        otherSave.Period.End = device.Now.Date.AddDays(50);
        Singleton.Of<PlayerSaveLoadService>().DiaryCollection.SaveData(otherSave);
        WorldMessenger.Pub(default(SelectSnapshotFinish));
        Assert.Null(questBefore.BaseQuest);
        Assert.NotNull(Diary.GetQuestInDay(0)[0].BaseQuest);
        Assert.Equal((0, 12), (Diary.GetDayIndex(), Diary.GetQuestCompleted()));
        Assert.InRange(Diary.GetTimeRemain().TotalDays, 29, 30);
    }

    private static void ClaimMainQuest(int questId)
    {
        PlayerService.QuestService.CheatMainQuest(questId);
        PlayerService.QuestService.GetCurrentMainQuest().ToQuestState(QuestState.done_not_claim);
        PlayerService.QuestService.ClaimMainQuest();
    }
}
