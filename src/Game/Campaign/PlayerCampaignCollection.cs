namespace Gameplay.Campaign;

/// <summary>Where on the road the player is, and how far it has been.</summary>
public sealed class PlayerCampaignCollection : BasePlayerComponent
{
    public int CurrentStage { get; set; } = CampaignConstant.FirstStage;

    public int MaxReachedStage { get; set; } = CampaignConstant.FirstStage;

    protected override void Describe(SavedFields fields)
    {
        CurrentStage = fields.Value("current_stage", CurrentStage);
        MaxReachedStage = fields.Value("max_reached_stage", MaxReachedStage);
    }
}
