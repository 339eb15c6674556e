using UnlockFeature;

namespace Tutorial;

/// <summary>A condition for a tutorial to begin.</summary>
/// <param name="TutorialUnlockType">The kind of condition.</param>
/// <param name="TargetId">The id of a quest, a feature or a currency.</param>
/// <param name="TargetValue">The amount of the currency.</param>
public sealed record TutorialUnlockConditionValueCsv(TutorialUnlockType TutorialUnlockType, int TargetId, BigNumber TargetValue)
{
    /// <summary>Reads kind, target and amount, such as enough_money:gem:100.</summary>
    public static TutorialUnlockConditionValueCsv Read(TableCell cell)
    {
        var type = cell[0].Enum<TutorialUnlockType>();
        var target = type switch
        {
            TutorialUnlockType.feature_unlocked => (int)cell[1].Enum<FeatureType>(),
            TutorialUnlockType.enough_money => (int)cell[1].Enum<MoneyType>(),
            _ => cell[1].IsEmpty ? 0 : cell[1].Int,
        };
        return new TutorialUnlockConditionValueCsv(type, target, cell[2].IsEmpty ? default : cell[2].Value(BigNumber.Parse));
    }
}

/// <summary>The conditions for a tutorial to begin, all of which must be met.</summary>
public sealed record TutorialUnlockConditionCsv(
    TutorialFeatureType TutorialFeatureType, IReadOnlyList<TutorialUnlockConditionValueCsv> Conditions)
{
    public static TutorialUnlockConditionCsv Read(TableRow row) => new(
        row.Key("tutorial").Enum<TutorialFeatureType>(), row["conditions"].List(TutorialUnlockConditionValueCsv.Read));
}
