using Ads;
using Cheat;
using Platform;
using Shop;

namespace PlayerData;

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerAdsCollection> AdsCollection { get; } = new("player_ads");
}

public sealed partial class ResourceKinds
{
    public ResourceKind RemoveAds { get; } = new(ResourceType.remove_ads)
    {
        PictureKey = static _ => LoadSpriteService.LoadRemoveAdIcon(),
        NameKey = static _ => LocalizeConstant.SHOP_REMOVE_ADS,
        ExplanationKey = static _ => LocalizeConstant.PREVIEW_REMOVE_ADS,
        GiveToPlayer = static reward =>
            Singleton.Of<AdsService>().OnAddNewRemoveAd(reward.ResourceBigNumber.GetValueInInteger()),
        GetRemainValue = static _ => Singleton.Of<AdsService>().GetRemoveAdRemainTime(),
    };
}

public sealed partial class PackRules
{
    public PackRule RemoveAds { get; } = new(
        PackType.remove_ad, static () => Singleton.Of<AdsService>().GetRemoveAdRemainTime() != AdConstant.INFINITY_DURATION);
}

public sealed partial class CheatRows
{
    public CheatRowDefinition Ads { get; } = new(CheatRowType.ads, "Ads", static row =>
    {
        var faults = PlatformServices.Current.Faults;
        row.AddSwitch("No ads", () => faults.NoAds, isOn => faults.NoAds = isOn);
        row.AddSwitch("Broken ads", () => faults.BrokenAds, isOn => faults.BrokenAds = isOn);
        row.AddButton("Remove ads", static () => Singleton.Of<AdsService>().OnAddNewRemoveAd(30));
    });
}
