namespace UnlockFeature;

/// <summary>A condition for a feature to be unlocked, such as quest:12.</summary>
/// <param name="UnlockCondition">The kind of progress that is needed.</param>
/// <param name="ConditionValue">
/// The main quest, stage or floor that must be reached. Not used for artifacts: that condition is met as soon as any
/// artifact is for sale.
/// </param>
/// <param name="EarlierQuest">
/// The main quest that unlocked the feature before 29 December 2026, or null if the feature did not move to a later one.
/// Players who had reached it by then keep the feature.
/// </param>
public readonly record struct UnlockConditionCsv(UnlockConditionType UnlockCondition, int ConditionValue, int? EarlierQuest = null)
{
    public static UnlockConditionCsv Read(TableCell cell) => new(
        cell[0].Enum<UnlockConditionType>(), cell[1].IsEmpty ? 0 : cell[1].Int, cell[2].IsEmpty ? null : cell[2].Int);
}
