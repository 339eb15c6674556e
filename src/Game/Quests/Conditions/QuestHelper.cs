namespace QuestBase;

/// <summary>Connects the saved records of quests to the classes that count their progress.</summary>
/// <remarks>
/// A service with quests keeps <see cref="PlayerQuestBase"/> records in its collection and binds them after loading. It
/// marks the collection as changed when their progress changes, and gives the rewards when the player claims a quest.
/// </remarks>
public static class QuestHelper
{
    private static readonly KeyedFactory<QuestType, BaseQuest> QuestFactory = new(static quest => quest.QuestType)
    {
        static () => new QuestEnhance(),
        static () => new QuestTryAnyMode(),
        static () => new QuestClearMode(),
        static () => new QuestClearAnyMode(),
        static () => new QuestDefeatEnemy(),
        static () => new QuestSummonMain(),
        static () => new QuestSummonEvent(),
        static () => new QuestWatchAds(),
        static () => new QuestComplete(),
        static () => new QuestDailyLogin(),
        static () => new QuestWeeklyLogin(),
        static () => new QuestEarnCurrency(),
        static () => new QuestUseCurrency(),
        static () => new QuestObtainIdleReward(),
        static () => new QuestReceiveBooster(),
        static () => new QuestDismantleItem(),
        static () => new QuestWorldLandLevelReach(),
    };

    /// <summary>
    /// Creates the object that counts quests of a type. It needs <see cref="BaseQuest.InitData"/> to start.
    /// </summary>
    public static BaseQuest? CreateAndGetQuest(QuestType questType) => QuestFactory.Create(questType);

    /// <summary>Starts to count the progress of a quest in its record.</summary>
    public static void Bind(PlayerQuestBase record, QuestData data, Action<int>? questUpdate)
    {
        record.ChangeBaseQuest(CreateAndGetQuest(data.QuestType));
        record.BaseQuest?.InitData(record, data, questUpdate);
    }

    /// <summary>Starts to count the progress of all given quests, and adds records for new ones.</summary>
    public static void InitQuests<T>(
        Dictionary<int, T> records, IEnumerable<KeyValuePair<int, QuestData>> questDataMap, Action<int> questUpdate)
        where T : PlayerQuestBase, new() =>
        InitQuests(questDataMap, questUpdate, records.GetValueOrDefault, record => records.Add(record.QuestId, record));

    /// <inheritdoc cref="InitQuests{T}(Dictionary{int, T}, IEnumerable{KeyValuePair{int, QuestData}}, Action{int})"/>
    public static void InitQuests<T>(
        List<T> records, IEnumerable<KeyValuePair<int, QuestData>> questDataMap, Action<int> questUpdate)
        where T : PlayerQuestBase, new() =>
        InitQuests(questDataMap, questUpdate, id => records.Find(record => record.QuestId == id), records.Add);

    /// <summary>Sorts a list into the order in which players see it.</summary>
    public static List<T> GetSortedQuests<T>(List<T> list)
        where T : PlayerQuestBase
    {
        list.Sort(new QuestSortOrder());
        return list;
    }

    private static void InitQuests<T>(IEnumerable<KeyValuePair<int, QuestData>> questDataMap, Action<int> questUpdate,
        Func<int, T?> findRecord, Action<T> addRecord)
        where T : PlayerQuestBase, new()
    {
        foreach (var (id, data) in questDataMap)
        {
            var record = findRecord(id);
            if (record is null)
            {
                record = new T { QuestId = id };
                addRecord(record);
            }

            Bind(record, data, questUpdate);
        }
    }
}
