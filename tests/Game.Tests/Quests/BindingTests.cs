using QuestBase;

namespace Game.Tests.Quests;

public sealed class BindingTests : IDisposable
{
    private static readonly Dictionary<int, QuestData> Asked = Enumerable.Range(1, 3)
        .ToDictionary(static id => id, static _ => new QuestData(QuestType.defeat_enemy, QuestTarget.enemy_campaign, 0, 10));

    private readonly Stage game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Each_quest_has_one_record_that_keeps_its_progress_when_it_is_bound_anew(bool isMap)
    {
        var map = new Dictionary<int, PlayerQuestBase>();
        var list = new List<PlayerQuestBase>();
        IEnumerable<PlayerQuestBase> records = isMap ? map.Values : list;
        Init();
        Assert.Equal([(1, 0, QuestState.doing), (2, 0, QuestState.doing), (3, 0, QuestState.doing)], records.Select(Tell));

        var second = records.ElementAt(1);
        var counted = second.BaseQuest;
        second.QuestProgress = 4;
        Init();
        Assert.Equal([(1, 0, QuestState.doing), (2, 4, QuestState.doing), (3, 0, QuestState.doing)], records.Select(Tell));
        Assert.NotSame(counted, second.BaseQuest);

        void Init()
        {
            if (isMap)
            {
                QuestHelper.InitQuests(map, Asked, static _ => { });
            }
            else
            {
                QuestHelper.InitQuests(list, Asked, static _ => { });
            }
        }
    }

    [Fact]
    public void Who_had_done_more_than_is_asked_for_now_is_done()
    {
        var record = Record(1, QuestState.doing);
        record.QuestProgress = 12;
        QuestHelper.Bind(record, Asked[1], null);
        Assert.Equal((1, 10, QuestState.done_not_claim), Tell(record));
    }

    [Fact]
    public void What_can_be_claimed_comes_first_and_what_was_claimed_last()
    {
        List<PlayerQuestBase> records =
        [
            Record(3, QuestState.doing), Record(1, QuestState.done), Record(2, QuestState.done_not_claim),
            Record(5, QuestState.done_not_claim), Record(4, QuestState.doing),
        ];
        Assert.Equal([2, 5, 3, 4, 1], QuestHelper.GetSortedQuests(records).Select(static record => record.QuestId));
    }

    private static PlayerQuestBase Record(int id, QuestState state) => new() { QuestId = id, QuestState = state };

    private static (int Id, int Progress, QuestState State) Tell(PlayerQuestBase record) =>
        (record.QuestId, record.QuestProgress, record.QuestState);
}
