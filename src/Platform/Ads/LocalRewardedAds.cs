using Engine;

namespace Platform;

/// <summary>Simulates an ad network. Its ads are drawn by the game itself, and earn nothing.</summary>
internal sealed class LocalRewardedAds(Game game, PlatformServices services) : IRewardedAds
{
    private IRewardedAdListener? listener;
    private bool isAdReady;

    public void Initialize(string sdkKey, AdConsent consent, IRewardedAdListener listener)
    {
        this.listener = listener;
        listener.OnSdkInitializedEvent();
    }

    public void Load(string adUnitId) => Load().Forget();

    public bool IsReady(string adUnitId) => isAdReady;

    public void Show(string adUnitId, string placement) => Play(adUnitId, placement).Forget();

    private async Task Load()
    {
        await GameTask.NextFrame();
        isAdReady = !services.Faults.NoAds;
        if (isAdReady)
        {
            listener!.OnRewardedAdLoadedEvent();
        }
        else
        {
            listener!.OnRewardedAdFailedEvent(AdError.NoFill);
        }
    }

    private async Task Play(string adUnitId, string placement)
    {
        isAdReady = false;
        var ad = new RunningAd(game.Clock) { Clicked = listener!.OnRewardedAdClickedEvent };
        if (services.AdScreen is not { } screen || !await TryOpen(screen, ad))
        {
            listener.OnRewardedAdFailedToDisplayEvent(AdError.Unplayable);
            return;
        }

        listener.OnRewardedAdDisplayedEvent();
        listener.OnRewardedAdRevenuePaidEvent(new AdRevenue("Valley Post", adUnitId, "REWARDED", placement, Revenue: 0));
        await ad.Closed.EndsWithin(RunningAd.AutoCloseSeconds);
        var isRewarded = ad.IsRewarded;
        await screen.Close();
        listener.OnRewardedAdDismissedEvent();
        if (isRewarded)
        {
            listener.OnRewardedAdReceivedRewardEvent();
        }
    }

    private async Task<bool> TryOpen(IAdScreen screen, RunningAd ad)
    {
        try
        {
            if (services.Faults.BrokenAds)
            {
                throw new IOException("The ad is broken.");
            }

            await screen.Open(ad);
            return true;
        }
        catch (Exception error)
        {
            Log.Error("An ad cannot be shown", error);
            return false;
        }
    }
}
