using Ads;

namespace PlayerData;

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerAdsCollection> AdsCollection { get; } = new("player_ads");
}

public sealed partial class ResourceKinds
{
    public ResourceKind RemoveAds { get; } = new(ResourceType.remove_ads)
    {
        Receive = static reward =>
            Singleton.Of<AdsService>().OnAddNewRemoveAd(reward.ResourceBigNumber.GetValueInInteger()),
        GetRemainValue = static _ => Singleton.Of<AdsService>().GetRemoveAdRemainTime(),
    };
}
