namespace Platform;

/// <summary>Hears what becomes of rewarded ads, on the game's thread.</summary>
public interface IRewardedAdListener
{
    /// <summary>The network is there, and ads can be loaded.</summary>
    void OnSdkInitializedEvent();

    void OnRewardedAdLoadedEvent();

    /// <summary>No ad could be loaded.</summary>
    void OnRewardedAdFailedEvent(AdError error);

    /// <summary>The player sees the ad.</summary>
    void OnRewardedAdDisplayedEvent();

    /// <summary>The ad was there but could not be shown.</summary>
    void OnRewardedAdFailedToDisplayEvent(AdError error);

    /// <summary>The player wants to know more.</summary>
    void OnRewardedAdClickedEvent();

    /// <summary>The ad is gone, watched or not.</summary>
    void OnRewardedAdDismissedEvent();

    /// <summary>The player has watched enough. It may come before the ad is gone or after.</summary>
    void OnRewardedAdReceivedRewardEvent();

    /// <summary>The network owes the makers something for it.</summary>
    void OnRewardedAdRevenuePaidEvent(AdRevenue adRevenue);
}
