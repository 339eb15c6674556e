using QuestBase;

namespace WorldLand;

/// <summary>A quest of the world land. The player gets these quests one after the other.</summary>
/// <param name="Id">The position of the quest in that order, from 1.</param>
/// <param name="QuestData">The condition of the quest.</param>
/// <param name="Reward">The reward.</param>
public sealed record WorldQuestCsv(int Id, QuestData QuestData, ResourceItem Reward)
{
    public static WorldQuestCsv Read(TableRow row) =>
        new(row.Level("id"), QuestData.Read(row), ResourceItem.Read(row["reward"]));
}
