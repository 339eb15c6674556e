using Platform;

namespace Ads;

/// <summary>Shows the ads that the game plays itself, above everything else.</summary>
internal sealed class AdScreen : IAdScreen
{
    public Task Open(RunningAd ad) => UIController.SystemViews.Show(ActivityType.ad_card, args: ad);

    public Task Close() => UIController.SystemViews.Hide(ActivityType.ad_card);
}
