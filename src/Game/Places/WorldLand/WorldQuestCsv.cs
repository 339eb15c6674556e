using QuestBase;

namespace WorldLand;

/// <summary>A quest of the lands. They come one after the other.</summary>
/// <param name="Id">Its place in the chain.</param>
/// <param name="QuestData">The condition of the quest.</param>
/// <param name="Reward">The reward.</param>
public sealed record WorldQuestCsv(int Id, QuestData QuestData, ResourceItem Reward)
{
    public static WorldQuestCsv Read(TableRow row) =>
        new(row.Level("id"), QuestData.Read(row), ResourceItem.Read(row["reward"]));
}
