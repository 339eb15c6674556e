using UnlockFeature;

namespace Tutorial;

/// <summary>What must hold for a tutorial to begin.</summary>
/// <param name="TutorialUnlockType">What is looked at.</param>
/// <param name="TargetId">Which one of its kind: a quest, a feature, a currency.</param>
/// <param name="TargetValue">How much of it.</param>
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

/// <summary>When a tutorial begins. All of it must hold.</summary>
public sealed record TutorialUnlockConditionCsv(
    TutorialFeatureType TutorialFeatureType, IReadOnlyList<TutorialUnlockConditionValueCsv> Conditions)
{
    public static TutorialUnlockConditionCsv Read(TableRow row) => new(
        row.Key("tutorial").Enum<TutorialFeatureType>(), row["conditions"].List(TutorialUnlockConditionValueCsv.Read));
}
