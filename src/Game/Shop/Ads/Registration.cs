using Ads;

namespace PlayerData;

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerAdsCollection> AdsCollection { get; } = new("player_ads");
}
