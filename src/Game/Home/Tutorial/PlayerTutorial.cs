namespace Tutorial;

/// <summary>The tutorial that the player is in, or was in last.</summary>
public sealed class PlayerTutorial : ISaved
{
    public TutorialFeatureType TutorialFeatureType { get; set; }

    /// <summary>Counted from 1.</summary>
    public int Step { get; set; }

    public TutorialState TutorialState { get; set; }

    public void Describe(SavedFields fields)
    {
        TutorialFeatureType = fields.Value("tutorial_feature_type", TutorialFeatureType);
        Step = fields.Value("step", Step);
        TutorialState = fields.Value("tutorial_state", TutorialState);
    }
}
