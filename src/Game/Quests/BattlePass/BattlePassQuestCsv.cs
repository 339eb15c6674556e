using QuestBase;

namespace BattlePass;

/// <summary>A quest of the battle pass.</summary>
/// <param name="Id">The id of the quest.</param>
/// <param name="QuestData">What the quest asks for.</param>
/// <param name="ExpReward">The experience for claiming it.</param>
/// <param name="ResetType">How often it is reset.</param>
/// <param name="IsPremium">Whether only players with the premium track can claim it.</param>
public sealed record BattlePassQuestCsv(int Id, QuestData QuestData, int ExpReward, QuestResetType ResetType, bool IsPremium)
{
    public static BattlePassQuestCsv Read(TableRow row) => new(
        row.Level("id"), QuestData.Read(row), row["exp"].Int, row["reset"].Enum<QuestResetType>(), row["premium"].Bool);
}
