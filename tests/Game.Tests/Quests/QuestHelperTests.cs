using Character;
using QuestBase;

namespace Game.Tests.Quests;

public sealed class QuestHelperTests : IDisposable
{
    private static readonly Dictionary<int, QuestData> Quests = Enumerable.Range(1, 3)
        .ToDictionary(static id => id, static _ => new QuestData(QuestType.defeat_enemy, QuestTarget.enemy_campaign, 0, 10));

    private readonly TestHost game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Each_quest_has_one_record_that_keeps_its_progress_when_bound_again(bool isMap)
    {
        var map = new Dictionary<int, PlayerQuestBase>();
        var list = new List<PlayerQuestBase>();
        IEnumerable<PlayerQuestBase> records = isMap ? map.Values : list;
        InitQuests();
        Assert.Equal([(1, 0, QuestState.doing), (2, 0, QuestState.doing), (3, 0, QuestState.doing)], records.Select(ReadRecord));

        var secondRecord = records.ElementAt(1);
        var oldQuest = secondRecord.BaseQuest;
        secondRecord.QuestProgress = 4;
        InitQuests();
        Assert.Equal([(1, 0, QuestState.doing), (2, 4, QuestState.doing), (3, 0, QuestState.doing)], records.Select(ReadRecord));
        Assert.NotSame(oldQuest, secondRecord.BaseQuest);

        void InitQuests()
        {
            if (isMap)
            {
                QuestHelper.InitQuests(map, Quests, static _ => { });
            }
            else
            {
                QuestHelper.InitQuests(list, Quests, static _ => { });
            }
        }
    }

    [Theory]
    [InlineData(QuestState.doing, 12, QuestState.done_not_claim)]
    [InlineData(QuestState.done_not_claim, 12, QuestState.done_not_claim)]
    [InlineData(QuestState.done_not_claim, 3, QuestState.done_not_claim)]
    [InlineData(QuestState.done, 12, QuestState.done)]
    public void A_quest_that_was_done_is_full_if_the_table_now_requires_another_number(
        QuestState saved, int savedProgress, QuestState expected)
    {
        var record = MakeRecord(1, saved);
        record.QuestProgress = savedProgress;
        QuestHelper.Bind(record, Quests[1], null);
        Assert.Equal((1, 10, expected), ReadRecord(record));
    }

    [Fact]
    public void A_quest_that_was_done_stays_full_while_the_player_trains_on()
    {
        var record = MakeRecord(1, QuestState.done_not_claim);
        QuestHelper.Bind(record, new QuestData(QuestType.enhance, QuestTarget.stat, (int)StatType.attack, 10), null);
        PlayerService.PlayerStatsService.CheatStatLevel(StatType.attack, 4);
        Assert.Equal((1, 10, QuestState.done_not_claim), ReadRecord(record));
    }

    [Fact]
    public void Claimable_quests_are_listed_first_and_claimed_ones_last()
    {
        List<PlayerQuestBase> records =
        [
            MakeRecord(3, QuestState.doing), MakeRecord(1, QuestState.done), MakeRecord(2, QuestState.done_not_claim),
            MakeRecord(5, QuestState.done_not_claim), MakeRecord(4, QuestState.doing),
        ];
        Assert.Equal([2, 5, 3, 4, 1], QuestHelper.GetSortedQuests(records).Select(static record => record.QuestId));
    }

    private static PlayerQuestBase MakeRecord(int id, QuestState state) => new() { QuestId = id, QuestState = state };

    private static (int Id, int Progress, QuestState State) ReadRecord(PlayerQuestBase record) =>
        (record.QuestId, record.QuestProgress, record.QuestState);
}
