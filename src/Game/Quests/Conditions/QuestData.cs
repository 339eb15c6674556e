using Character;

namespace QuestBase;

/// <summary>What a quest asks for.</summary>
/// <param name="QuestType">What has to be done, such as to earn a currency.</param>
/// <param name="QuestTarget">The thing or place that the task is about, such as a relic or a dungeon.</param>
/// <param name="TargetId">The id of the target: a stat, a currency, a stage, the level of a dungeon or a land.</param>
/// <param name="RequireNumber">How often that has to be done, or which number has to be reached.</param>
public readonly record struct QuestData(QuestType QuestType, QuestTarget QuestTarget, int TargetId, int RequireNumber)
{
    public static QuestData Read(TableRow row)
    {
        var target = row["target"].IsEmpty ? QuestTarget.none : row["target"].Enum<QuestTarget>();
        var id = row["target_id"];
        return new QuestData(
            row["type"].Enum<QuestType>(),
            target,
            target switch
            {
                QuestTarget.stat => (int)id.Enum<StatType>(),
                QuestTarget.money => (int)id.Enum<MoneyType>(),
                _ => id.IsEmpty ? 0 : id.Int,
            },
            row["require"].Int);
    }
}
