namespace Platform;

/// <summary>Receives the events of rewarded ads, on the game's thread.</summary>
public interface IRewardedAdListener
{
    /// <summary>The ad network is ready, and ads can be loaded.</summary>
    void OnSdkInitializedEvent();

    void OnRewardedAdLoadedEvent();

    /// <summary>No ad could be loaded.</summary>
    void OnRewardedAdFailedEvent(AdError error);

    /// <summary>The ad is shown.</summary>
    void OnRewardedAdDisplayedEvent();

    /// <summary>The ad was loaded, but could not be shown.</summary>
    void OnRewardedAdFailedToDisplayEvent(AdError error);

    /// <summary>The player has clicked the ad.</summary>
    void OnRewardedAdClickedEvent();

    /// <summary>The ad was closed, whether it was watched to the end or not.</summary>
    void OnRewardedAdDismissedEvent();

    /// <summary>The player has earned the reward. This may come before or after the ad is closed.</summary>
    void OnRewardedAdReceivedRewardEvent();

    /// <summary>The network reports how much the ad has earned.</summary>
    void OnRewardedAdRevenuePaidEvent(AdRevenue adRevenue);
}
