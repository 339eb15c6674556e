using Platform;

namespace Ads;

/// <summary>Plays the ads of this machine above the game.</summary>
internal sealed class AdScreen : IAdScreen
{
    public Task Open(RunningAd ad) => UIController.Outside.Show(ActivityType.ad_card, args: ad);

    public Task Close() => UIController.Outside.Hide(ActivityType.ad_card);
}
