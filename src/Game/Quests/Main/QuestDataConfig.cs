using Direction;
using QuestBase;

namespace Quest;

/// <summary>A row in a table of quests.</summary>
/// <param name="Id">The id of the quest.</param>
/// <param name="QuestData">What the quest asks for.</param>
/// <param name="Rewards">The rewards for claiming it.</param>
/// <param name="DirectionType">Where its button leads.</param>
public sealed record QuestDataConfig(
    int Id, QuestData QuestData, IReadOnlyList<ResourceItem> Rewards, DirectionType DirectionType)
{
    /// <summary>Whether an ad must be watched to claim it.</summary>
    public bool IsQuestAd { get; init; }

    public static QuestDataConfig Read(TableRow row) => new(
        row.Level("id"),
        QuestData.Read(row),
        row["rewards"].List(ResourceItem.Read),
        row["direction"].IsEmpty ? DirectionType.none : row["direction"].Enum<DirectionType>());
}
