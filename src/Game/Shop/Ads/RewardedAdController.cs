using Platform;
using Tracking;

namespace Ads;

/// <summary>The only access to the ad network. It keeps one ad loaded, and pauses battles while one plays.</summary>
public sealed class RewardedAdController : IRewardedAdListener
{
    // A failed load is repeated after 2, 4, 8 … seconds, and at most after 2 to this power.
    private const int MaxRetryExponent = 6;

    // Real seconds after which the battle goes on even if the ad never reported its end.
    private const double LongestAd = 180;

    private Action<ShowAdResult>? callback;
    private IDisposable? standstill;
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
    /// <param name="whenShown">Called with the result. If the player leaves before the reward, it isn't called yet:
    /// until the next ad the reward may still come.</param>
    public void ShowRewardedAd(string placement, Action<ShowAdResult>? whenShown)
    {
        if (!IsHaveVideoRewarded())
        {
            whenShown?.Invoke(ShowAdResult.Failed);
            return;
        }

        placementId = placement;
        callback = whenShown;
        standstill ??= Singleton.Of<GameSpeed>().Multiply(0);
        Network.Show(AdUnitId, placement);
        ResumeAfterTimeout(standstill).Forget();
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
        Answer(ShowAdResult.Failed);
    }

    public void OnRewardedAdDisplayedEvent() => Log.Info("Rewarded ad displayed");

    public void OnRewardedAdClickedEvent() => Log.Info("Rewarded ad clicked");

    public void OnRewardedAdDismissedEvent() => ResumeBattle();

    public void OnRewardedAdReceivedRewardEvent() => Answer(ShowAdResult.Finished);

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

    private async Task ResumeAfterTimeout(IDisposable mine)
    {
        await GameTask.Delay(LongestAd, realTime: true);
        if (standstill == mine)
        {
            Log.Warning("An ad has never answered");
            ResumeBattle();
        }
    }

    // Called before the reward is given, so that an error there cannot leave the game paused.
    private void ResumeBattle()
    {
        standstill?.Dispose();
        standstill = null;
        LoadRewardedAd();
    }

    private void Answer(ShowAdResult result)
    {
        var waiting = callback;
        callback = null;
        waiting?.Invoke(result);
    }
}
