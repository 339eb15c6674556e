namespace UnlockFeature;

/// <summary>One thing that must be true for a feature to open, such as quest:12.</summary>
/// <param name="UnlockCondition">What kind of progress opens it.</param>
/// <param name="ConditionValue">The main quest, stage or floor that must be reached; any artifact will do.</param>
public readonly record struct UnlockConditionCsv(UnlockConditionType UnlockCondition, int ConditionValue)
{
    public static UnlockConditionCsv Read(TableCell cell) => new(
        cell[0].Enum<UnlockConditionType>(), cell[1].IsEmpty ? 0 : cell[1].Int);
}
