using Platform;

namespace Ads;

/// <summary>Shows the ads that the game plays itself, above everything else.</summary>
internal sealed class AdScreen : IAdScreen
{
    public Task Open(RunningAd ad) => UIController.Outside.Show(ActivityType.ad_card, args: ad);

    public Task Close() => UIController.Outside.Hide(ActivityType.ad_card);
}
