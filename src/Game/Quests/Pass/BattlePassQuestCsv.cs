using QuestBase;

namespace BattlePass;

/// <summary>A quest of the season pass.</summary>
/// <param name="Id">Its number.</param>
/// <param name="QuestData">What it asks for.</param>
/// <param name="ExpReward">The experience it pays.</param>
/// <param name="ResetType">When it begins anew.</param>
/// <param name="IsPremium">Whether only the premium track pays it.</param>
public sealed record BattlePassQuestCsv(int Id, QuestData QuestData, int ExpReward, QuestResetType ResetType, bool IsPremium)
{
    public static BattlePassQuestCsv Read(TableRow row) => new(
        row.Level("id"), QuestData.Read(row), row["exp"].Int, row["reset"].Enum<QuestResetType>(), row["premium"].Bool);
}
