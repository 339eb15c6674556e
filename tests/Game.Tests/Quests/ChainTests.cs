using AssetLoad;
using Diary.Message;
using PlayerData.Message;
using Quest;
using Quest.Message;
using QuestBase;

namespace Game.Tests.Quests;

public sealed class ChainTests : IDisposable
{
    private readonly Stage device = new();
    private readonly List<string> told = [];

    public ChainTests()
    {
        WorldMessenger.Sub<MainQuestUpdate>(message => told.Add($"update {message.QuestId}"));
        WorldMessenger.Sub<MainQuestNew>(message => told.Add($"new {message.QuestId}"));
        WorldMessenger.Sub<OpenDiaryMessage>(() => told.Add("diary"));
    }

    private static QuestService Quests => PlayerService.QuestService;

    private static int Gems => PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger();

    public void Dispose() => device.Dispose();

    [Fact]
    public void A_quest_pays_once_and_the_next_one_begins()
    {
        PlayerService.PlayerStatsService.CheatStatLevel(Character.StatType.attack, 2);
        Quests.ClaimMainQuest();
        Assert.Equal((1, 0), (Quests.GetCurrentMainQuestId(), Gems));

        PlayerService.PlayerStatsService.CheatStatLevel(Character.StatType.attack, 3);
        Assert.True(Quests.IsCurrentMainQuestClaimable());
        told.Clear();
        Quests.ClaimMainQuest();
        Quests.ClaimMainQuest();
        Assert.Equal((2, 10), (Quests.GetCurrentMainQuestId(), Gems));
        Assert.Equal(["update 2", "new 2"], told);
        Assert.Equal((0, QuestState.doing), (Quests.GetCurrentMainQuest().QuestProgress, Quests.GetCurrentMainQuest().QuestState));

        // The quest that was claimed does not count any more.
        PlayerService.PlayerStatsService.CheatStatLevel(Character.StatType.attack, 9);
        Assert.Equal(0, Quests.GetCurrentMainQuest().QuestProgress);
    }

    [Fact]
    public void A_hero_whom_a_quest_brings_is_told_as_gems_once_he_is_here()
    {
        Quests.CheatMainQuest(240);
        var hero = Quests.GetCurrentMainQuestReward()!;
        Assert.Equal(ResourceType.hero, hero.ResourceType);

        PlayerService.HeroService.OnEarnNewHero(hero.ResourceId);
        Assert.Equal((int)MoneyType.gem, Quests.GetCurrentMainQuestReward()!.ResourceId);
    }

    [Fact]
    public void The_last_quest_stays_and_the_chain_is_done()
    {
        var last = Singleton.Of<LoadResourceService>().LoadCsv<MainQuestDataConfig>().LastId;
        Finish(last);
        Assert.True(Quests.IsCompletedAllMainQuest());
        Assert.Equal((last, QuestState.done), (Quests.GetCurrentMainQuestId(), Quests.GetCurrentMainQuest().QuestState));
        Assert.Equal([$"update {last}", $"new {last}"], told);
        Assert.False(Quests.IsCompletedQuest(last));
    }

    [Fact]
    public void Who_had_done_them_all_goes_on_with_those_that_are_new()
    {
        Foundation.Singletons.Singleton.Of<PlayerSaveLoadService>().QuestCollection.SaveData(new PlayerQuestCollection
        {
            CurrentMainQuest = { QuestId = 120, QuestProgress = 1, QuestState = QuestState.done },
            CompletedAllMainQuest = true,
        });
        WorldMessenger.Pub(default(SelectSnapshotFinish));
        Assert.False(Quests.IsCompletedAllMainQuest());
        Assert.Equal((121, QuestState.doing), (Quests.GetCurrentMainQuestId(), Quests.GetCurrentMainQuest().QuestState));
        Assert.NotNull(Quests.GetCurrentMainQuest().BaseQuest);
    }

    [Theory]
    [InlineData(34, false)]
    [InlineData(35, true)]
    public void The_diary_opens_with_a_quest(int quest, bool opens)
    {
        Finish(quest);
        Assert.Equal(opens, told.Contains("diary"));
    }

    [Fact]
    public void Whoever_takes_the_other_save_goes_on_with_its_quests_only()
    {
        var before = Quests.GetCurrentMainQuest();
        var daily = Quests.DailyQuestService.GetDailyQuests()[0];
        var other = new PlayerQuestCollection { CurrentMainQuest = { QuestId = 2 } };
        Foundation.Singletons.Singleton.Of<PlayerSaveLoadService>().QuestCollection.SaveData(other);
        WorldMessenger.Pub(default(SelectSnapshotFinish));
        Assert.Equal(2, Quests.GetCurrentMainQuestId());
        Assert.NotNull(Quests.GetCurrentMainQuest().BaseQuest);
        Assert.Null(before.BaseQuest);
        Assert.Null(daily.BaseQuest);
        Assert.NotEmpty(other.DailyQuests);
    }

    private void Finish(int quest)
    {
        Quests.CheatMainQuest(quest);
        Quests.GetCurrentMainQuest().ToQuestState(QuestState.done_not_claim);
        told.Clear();
        Quests.ClaimMainQuest();
    }
}
