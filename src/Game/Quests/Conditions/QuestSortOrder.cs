namespace QuestBase;

/// <summary>
/// The order in which players see quests: first those to claim, last those already claimed, else by their id.
/// </summary>
public sealed class QuestSortOrder : IComparer<PlayerQuestBase>
{
    public int Compare(PlayerQuestBase? x, PlayerQuestBase? y) => GetScore(y).CompareTo(GetScore(x));

    private static (int State, int Id) GetScore(PlayerQuestBase? record) => record is null ? default : (
        record.QuestState switch
        {
            QuestState.done_not_claim => 1,
            QuestState.done => -1,
            _ => 0,
        },
        -record.QuestId);
}
