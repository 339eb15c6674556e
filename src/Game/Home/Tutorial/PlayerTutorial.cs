namespace Tutorial;

/// <summary>The saved state of the current tutorial, or of the last one.</summary>
public sealed class PlayerTutorial : ISaved
{
    public TutorialFeatureType TutorialFeatureType { get; set; }

    /// <summary>The number of the current step, from 1.</summary>
    public int Step { get; set; }

    public TutorialState TutorialState { get; set; }

    public void Describe(SavedFields fields)
    {
        TutorialFeatureType = fields.Value("tutorial_feature_type", TutorialFeatureType);
        Step = fields.Value("step", Step);
        TutorialState = fields.Value("tutorial_state", TutorialState);
    }
}
