namespace Gameplay.Campaign;

/// <summary>The saved state of the campaign: the player's stage, and the farthest one that was reached.</summary>
public sealed class PlayerCampaignCollection : BasePlayerComponent
{
    public int CurrentStage { get; set; } = CampaignConstant.FirstStage;

    public int MaxReachedStage { get; set; } = CampaignConstant.FirstStage;

    /// <summary>The last stages of the maps whose story the player hasn't read yet.</summary>
    public List<int> UnreadStories { get; } = [];

    protected override void Describe(SavedFields fields)
    {
        CurrentStage = fields.Value("current_stage", CurrentStage);
        MaxReachedStage = fields.Value("max_reached_stage", MaxReachedStage);
        fields.Values("untold_stories", UnreadStories);
    }
}
