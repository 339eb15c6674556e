using Character;

namespace QuestBase;

/// <summary>What a quest asks for.</summary>
/// <param name="QuestType">What has to be done.</param>
/// <param name="QuestTarget">What it is about.</param>
/// <param name="TargetId">Which one: a stat, a currency, a stage, the level of a dungeon or a land.</param>
/// <param name="RequireNumber">How often it has to be done, or which number has to be reached.</param>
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
