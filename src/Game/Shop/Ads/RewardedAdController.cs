using Platform;
using Tracking;

namespace Ads;

/// <summary>The only access to the ad network. It keeps one ad loaded, and pauses battles while one plays.</summary>
public sealed class RewardedAdController : IRewardedAdListener
{
    // A failed load is repeated after 2, 4, 8 … seconds, up to 2 to the power of this number.
    private const int MaxRetryExponent = 6;

    // Real seconds after which the battle goes on even if the ad never reported its end.
    private const double AdTimeout = 180;

    private Action<ShowAdResult>? callback;
    private IDisposable? battlePause;
    private string placementId = "";
    private int rewardedRetryAttempt;

    private static IRewardedAds Network => PlatformServices.Current.RewardedAds;

    private static string AdUnitId => PlatformServices.Current.Settings.RewardedAdUnitId;

    public void Initialize()
    {
        var consent = new AdConsent(
            HasUserConsent: true, IsAgeRestrictedUser: false, DoNotSell: false, IsLocationCollectionEnabled: true);
        Network.Initialize(PlatformServices.Current.Settings.AdSdkKey, consent, this);
    }

    public bool IsHaveVideoRewarded() => Network.IsReady(AdUnitId);

    /// <summary>Shows an ad.</summary>
    /// <param name="placement">Where in the game it is shown.</param>
    /// <param name="onResult">
    /// Called with the result. Not called when the player leaves before the reward: until the next ad, the ad network may
    /// still report that the reward is earned.
    /// </param>
    public void ShowRewardedAd(string placement, Action<ShowAdResult>? onResult)
    {
        if (!IsHaveVideoRewarded())
        {
            onResult?.Invoke(ShowAdResult.Failed);
            return;
        }

        placementId = placement;
        callback = onResult;

        // An ad that cannot be shown may report this before Show returns. The pause has already ended then.
        var pause = battlePause ??= Singleton.Of<GameSpeed>().Multiply(0);
        Network.Show(AdUnitId, placement);
        ResumeAfterTimeout(pause).Forget();
    }

    public void OnSdkInitializedEvent()
    {
        Log.Info("Ad SDK initialized");
        LoadRewardedAd();
    }

    public void OnRewardedAdLoadedEvent() => rewardedRetryAttempt = 0;

    public void OnRewardedAdFailedEvent(AdError error)
    {
        rewardedRetryAttempt++;
        Log.Info($"Rewarded ad failed to load with error code: {error}");
        LoadRewardedAdDelay(Math.Pow(2, Math.Min(MaxRetryExponent, rewardedRetryAttempt))).Forget();
    }

    public void OnRewardedAdFailedToDisplayEvent(AdError error)
    {
        Log.Info($"Rewarded ad failed to display with error code: {error}");
        ResumeBattle();
        ReportResult(ShowAdResult.Failed);
    }

    public void OnRewardedAdDisplayedEvent() => Log.Info("Rewarded ad displayed");

    public void OnRewardedAdClickedEvent() => Log.Info("Rewarded ad clicked");

    public void OnRewardedAdDismissedEvent() => ResumeBattle();

    public void OnRewardedAdReceivedRewardEvent() => ReportResult(ShowAdResult.Finished);

    public void OnRewardedAdRevenuePaidEvent(AdRevenue adRevenue)
    {
        FirebaseAdsTracker.LogAdsImpression(adRevenue);
        Singleton.Of<AppsFlyerService>().LogEventAdComplete(placementId, adRevenue);
    }

    private static void LoadRewardedAd() => Network.Load(AdUnitId);

    private static async Task LoadRewardedAdDelay(double delay)
    {
        await GameTask.Delay(delay);
        LoadRewardedAd();
    }

    private async Task ResumeAfterTimeout(IDisposable pause)
    {
        await GameTask.Delay(AdTimeout, realTime: true);
        if (battlePause == pause)
        {
            Log.Warning("The ad network has not reported the end of an ad. The battle goes on.");
            ResumeBattle();
        }
    }

    // Called before the reward is given, so that an error there cannot leave the game paused.
    private void ResumeBattle()
    {
        battlePause?.Dispose();
        battlePause = null;
        LoadRewardedAd();
    }

    private void ReportResult(ShowAdResult result)
    {
        var pendingCallback = callback;
        callback = null;
        pendingCallback?.Invoke(result);
    }
}
