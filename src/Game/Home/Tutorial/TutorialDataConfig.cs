namespace Tutorial;

/// <summary>The tables of the tutorials. If several could begin, the first that was not postponed does.</summary>
public sealed class TutorialDataConfig : IConfigData<TutorialDataConfig>
{
    private readonly Dictionary<(TutorialFeatureType Tutorial, int Step), TutorialStepCsv> steps;

    private TutorialDataConfig(Content content)
    {
        Tutorials = content.ReadTable("tutorials").Read(TutorialUnlockConditionCsv.Read);
        steps = content.ReadTable("tutorial_steps").Read(TutorialStepCsv.Read)
            .ToDictionary(static step => (step.TutorialFeatureType, step.StepId));
    }

    public IReadOnlyList<TutorialUnlockConditionCsv> Tutorials { get; }

    public static TutorialDataConfig Load(Content content) => new(content);

    /// <summary>Returns a step, or null after the last one.</summary>
    public TutorialStepCsv? GetStep(TutorialFeatureType tutorial, int step) => steps.GetValueOrDefault((tutorial, step));

    public int CountSteps(TutorialFeatureType tutorial) => steps.Keys.Count(key => key.Tutorial == tutorial);
}
