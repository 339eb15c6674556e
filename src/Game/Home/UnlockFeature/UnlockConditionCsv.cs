namespace UnlockFeature;

/// <summary>A condition for a feature to be unlocked, such as quest:12.</summary>
/// <param name="UnlockCondition">The kind of progress that is needed.</param>
/// <param name="ConditionValue">
/// The main quest, stage or floor that must be reached. Not used for artifacts: that condition is met as soon as any
/// artifact is for sale.
/// </param>
public readonly record struct UnlockConditionCsv(UnlockConditionType UnlockCondition, int ConditionValue)
{
    public static UnlockConditionCsv Read(TableCell cell) => new(
        cell[0].Enum<UnlockConditionType>(), cell[1].IsEmpty ? 0 : cell[1].Int);
}
