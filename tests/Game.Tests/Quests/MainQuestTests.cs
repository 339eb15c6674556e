using AssetLoad;
using Diary.Message;
using PlayerData.Message;
using Quest;
using Quest.Message;
using QuestBase;

namespace Game.Tests.Quests;

public sealed class MainQuestTests : IDisposable
{
    private readonly TestHost device = new();
    private readonly List<string> events = [];

    public MainQuestTests()
    {
        WorldMessenger.Sub<MainQuestUpdate>(message => events.Add($"update {message.QuestId}"));
        WorldMessenger.Sub<MainQuestNew>(message => events.Add($"new {message.QuestId}"));
        WorldMessenger.Sub<OpenDiaryMessage>(() => events.Add("diary"));
    }

    private static QuestService Quests => PlayerService.QuestService;

    private static int Gems => PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger();

    public void Dispose() => device.Dispose();

    [Fact]
    public void Claiming_a_quest_gives_its_reward_once_and_starts_the_next()
    {
        PlayerService.PlayerStatsService.CheatStatLevel(Character.StatType.attack, 2);
        Quests.ClaimMainQuest();
        Assert.Equal((1, 0), (Quests.GetCurrentMainQuestId(), Gems));

        PlayerService.PlayerStatsService.CheatStatLevel(Character.StatType.attack, 3);
        Assert.True(Quests.IsCurrentMainQuestClaimable());
        events.Clear();
        Quests.ClaimMainQuest();
        Quests.ClaimMainQuest();
        Assert.Equal((2, 10), (Quests.GetCurrentMainQuestId(), Gems));
        Assert.Equal(["update 2", "new 2"], events);
        Assert.Equal((0, QuestState.doing), (Quests.GetCurrentMainQuest().QuestProgress, Quests.GetCurrentMainQuest().QuestState));

        // The claimed quest counts no progress any more.
        PlayerService.PlayerStatsService.CheatStatLevel(Character.StatType.attack, 9);
        Assert.Equal(0, Quests.GetCurrentMainQuest().QuestProgress);
    }

    [Fact]
    public void A_hero_reward_is_shown_as_gems_if_the_player_owns_the_hero()
    {
        Quests.CheatMainQuest(240);
        var heroReward = Quests.GetCurrentMainQuestReward()!;
        Assert.Equal(ResourceType.hero, heroReward.ResourceType);

        PlayerService.HeroService.OnEarnNewHero(heroReward.ResourceId);
        Assert.Equal((int)MoneyType.gem, Quests.GetCurrentMainQuestReward()!.ResourceId);
    }

    [Fact]
    public void Claiming_the_last_quest_completes_all_main_quests()
    {
        var lastId = Singleton.Of<LoadResourceService>().LoadCsv<MainQuestDataConfig>().LastId;
        ClaimQuest(lastId);
        Assert.True(Quests.IsCompletedAllMainQuest());
        Assert.Equal((lastId, QuestState.done), (Quests.GetCurrentMainQuestId(), Quests.GetCurrentMainQuest().QuestState));
        Assert.Equal([$"update {lastId}", $"new {lastId}"], events);
        Assert.False(Quests.IsCompletedQuest(lastId));
    }

    [Fact]
    public void Added_quests_continue_a_completed_list_of_main_quests()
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
    public void Main_quest_35_opens_the_diary(int questId, bool isOpened)
    {
        ClaimQuest(questId);
        Assert.Equal(isOpened, events.Contains("diary"));
    }

    [Fact]
    public void After_switching_to_another_save_only_its_quests_count()
    {
        var questBefore = Quests.GetCurrentMainQuest();
        var dailyQuest = Quests.DailyQuestService.GetDailyQuests()[0];
        var otherSave = new PlayerQuestCollection { CurrentMainQuest = { QuestId = 2 } };
        Foundation.Singletons.Singleton.Of<PlayerSaveLoadService>().QuestCollection.SaveData(otherSave);
        WorldMessenger.Pub(default(SelectSnapshotFinish));
        Assert.Equal(2, Quests.GetCurrentMainQuestId());
        Assert.NotNull(Quests.GetCurrentMainQuest().BaseQuest);
        Assert.Null(questBefore.BaseQuest);
        Assert.Null(dailyQuest.BaseQuest);
        Assert.NotEmpty(otherSave.DailyQuests);
    }

    private void ClaimQuest(int questId)
    {
        Quests.CheatMainQuest(questId);
        Quests.GetCurrentMainQuest().ToQuestState(QuestState.done_not_claim);
        events.Clear();
        Quests.ClaimMainQuest();
    }
}
