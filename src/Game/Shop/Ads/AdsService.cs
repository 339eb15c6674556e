using Ads.Message;
using Engine;
using PlayerData;
using PubSub;

namespace Ads;

/// <summary>Rewards for watching.</summary>
public sealed class AdsService() : PlayerServiceBase<PlayerAdsCollection>(Saved.AdsCollection)
{
    /// <summary>All rewarded ads ever watched.</summary>
    public int GetAdCount() => Collection.AdCount;

    /// <summary>Whether ads are removed at present; rewards for watching come without.</summary>
    public bool CanActiveRemoveAd() => GetRemoveAdRemainTime() != 0;

    /// <summary>Seconds without ads that are left, -1 for ever.</summary>
    public long GetRemoveAdRemainTime() => Collection.GetRemainTime();

    /// <summary>Removes ads for so many more days, -1 for ever.</summary>
    public void OnAddNewRemoveAd(int days)
    {
        Collection.AddRemoveAdActive(days);
        SavePlayerCollection();
        if (days > 0)
        {
            WorldMessenger.Pub(default(EarnRemoveAd));
        }
    }

    /// <summary>Offers an ad. Who has removed them is rewarded without; there is none to show yet.</summary>
    /// <param name="callback">Hears whether the reward is earned.</param>
    /// <param name="adPlacementType">Where the player watches.</param>
    /// <param name="placementParam">What tells offers of one place apart, or an empty text.</param>
    public void ShowAd(Action<bool>? callback, AdPlacementType adPlacementType, string placementParam) =>
        callback?.Invoke(CanActiveRemoveAd());

    /// <summary>Gives battles the speed that the player has.</summary>
    public void SetTimeScale() => Game.Current.Clock.Scale = 1;
}
