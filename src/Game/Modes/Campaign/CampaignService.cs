using PlayerData;

namespace Gameplay.Campaign;

/// <summary>The road from stage to stage.</summary>
public sealed class CampaignService() : PlayerServiceBase<PlayerCampaignCollection>(Saved.CampaignCollection)
{
    /// <summary>The farthest stage the player has reached.</summary>
    public int GetMaxStage() => Collection.MaxReachedStage;
}
