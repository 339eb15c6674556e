namespace Tutorial;

/// <summary>A step of a tutorial: its goal, and the intermediate goals on the way there.</summary>
public sealed record TutorialStepCsv(
    TutorialFeatureType TutorialFeatureType, int StepId, IReadOnlyList<TutorialData> IntermediateGoals, TutorialData Goal)
{
    public static TutorialStepCsv Read(TableRow row) => new(
        row["tutorial"].Enum<TutorialFeatureType>(), row["step"].Int, row["guides"].List(TutorialData.Read),
        TutorialData.Read(row["goal"]));
}
