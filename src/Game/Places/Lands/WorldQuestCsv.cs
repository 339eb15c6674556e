using QuestBase;

namespace WorldLand;

/// <summary>A quest of the lands. They come one after the other.</summary>
/// <param name="Id">Its place in the chain.</param>
/// <param name="QuestData">What it asks for.</param>
/// <param name="Reward">What it pays.</param>
public sealed record WorldQuestCsv(int Id, QuestData QuestData, ResourceItem Reward)
{
    public static WorldQuestCsv Read(TableRow row) =>
        new(row.Level("id"), QuestData.Read(row), ResourceItem.Read(row["reward"]));
}
