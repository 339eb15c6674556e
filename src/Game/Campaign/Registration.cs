using Gameplay.Campaign;

namespace PlayerData;

public static partial class PlayerService
{
    public static CampaignService CampaignService => Get<CampaignService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerCampaignCollection> CampaignCollection { get; } = new("player_campaign");
}
