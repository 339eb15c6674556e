namespace Platform;

/// <summary>An ad network, for ads that players watch to get a reward.</summary>
public interface IRewardedAds
{
    /// <summary>Starts the network. From then on, the listener receives its events.</summary>
    void Initialize(string sdkKey, AdConsent consent, IRewardedAdListener listener);

    /// <summary>Starts to load an ad. The listener receives the result.</summary>
    void Load(string adUnitId);

    /// <summary>Whether an ad is loaded and can be shown.</summary>
    bool IsReady(string adUnitId);

    /// <summary>Shows the loaded ad. The listener receives its events.</summary>
    /// <param name="adUnitId">The ad network's id for this kind of ad.</param>
    /// <param name="placement">Where in the game it is shown.</param>
    void Show(string adUnitId, string placement);
}

/// <summary>The player's consent to the use of their data by the ad network.</summary>
public sealed record AdConsent(
    bool HasUserConsent, bool IsAgeRestrictedUser, bool DoNotSell, bool IsLocationCollectionEnabled);

/// <summary>Why an ad could not be loaded or shown.</summary>
public enum AdError
{
    /// <summary>The network has no ad, or cannot be reached.</summary>
    NoFill,

    /// <summary>The ad is loaded, but cannot be played.</summary>
    Unplayable,
}
