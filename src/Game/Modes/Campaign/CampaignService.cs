using Foundation.Singletons;
using PlayerData;

namespace Gameplay.Campaign;

/// <summary>The road from stage to stage.</summary>
public sealed class CampaignService
{
    private readonly PlayerCampaignCollection collection =
        Singleton.Of<PlayerSaveLoadService>().CampaignCollection.GetSnapshot() ?? new PlayerCampaignCollection();

    /// <summary>The farthest stage the player has reached.</summary>
    public int GetMaxStage() => collection.MaxReachedStage;
}
