namespace Tutorial;

/// <summary>All tutorials, in the order in which they wait for their turn.</summary>
public sealed class TutorialDataConfig : IConfigData<TutorialDataConfig>
{
    private readonly ILookup<TutorialFeatureType, TutorialStepCsv> steps;

    private TutorialDataConfig(Content content)
    {
        Tutorials = content.Table("tutorials").Read(TutorialUnlockConditionCsv.Read);
        steps = content.Table("tutorial_steps").Read(TutorialStepCsv.Read).ToLookup(static step => step.TutorialFeatureType);
    }

    public IReadOnlyList<TutorialUnlockConditionCsv> Tutorials { get; }

    public static TutorialDataConfig Load(Content content) => new(content);

    /// <summary>A step, or none after the last one.</summary>
    public TutorialStepCsv? GetStep(TutorialFeatureType tutorial, int step) =>
        steps[tutorial].FirstOrDefault(row => row.StepId == step);

    public int CountSteps(TutorialFeatureType tutorial) => steps[tutorial].Count();
}
