namespace Platform;

/// <summary>A network of ads that players watch for a reward.</summary>
public interface IRewardedAds
{
    /// <summary>Starts the network. From then on the listener hears what becomes of its ads.</summary>
    void Initialize(string sdkKey, AdConsent consent, IRewardedAdListener listener);

    /// <summary>Fetches an ad; the listener hears how that went.</summary>
    void Load(string adUnitId);

    /// <summary>Whether an ad is there to be shown.</summary>
    bool IsReady(string adUnitId);

    /// <summary>Shows the ad that is there; the listener hears the rest.</summary>
    /// <param name="adUnitId">The kind of ad, as the network knows it.</param>
    /// <param name="placement">Where in the game it is shown.</param>
    void Show(string adUnitId, string placement);
}

/// <summary>What the player allows an ad network.</summary>
public sealed record AdConsent(
    bool HasUserConsent, bool IsAgeRestrictedUser, bool DoNotSell, bool IsLocationCollectionEnabled);

/// <summary>Why an ad did not come.</summary>
public enum AdError
{
    /// <summary>The network has none, or cannot be reached.</summary>
    NoFill,

    /// <summary>It is there, but cannot be played.</summary>
    Unplayable,
}
