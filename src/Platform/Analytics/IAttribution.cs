namespace Platform;

/// <summary>
/// An install-attribution service: it finds out which advertisement led to the installation, and receives events of the
/// game.
/// </summary>
public interface IAttribution
{
    /// <summary>A random id of this installation.</summary>
    string InstallationId { get; }

    /// <summary>Starts the service, which then reports the source of this installation to the listener.</summary>
    void Start(string devKey, IConversionListener listener);

    void SendEvent(string name, params ReadOnlySpan<EventParameter> values);

    void LogAdRevenue(AdRevenue revenue, params ReadOnlySpan<EventParameter> extra);
}

/// <summary>Receives the source of the installation, such as an advertisement.</summary>
public interface IConversionListener
{
    void OnConversionDataSuccess(string conversionData);

    void OnConversionDataFail(string error);

    void OnAppOpenAttribution(string attributionData);

    void OnAppOpenAttributionFailure(string error);
}

/// <summary>The revenue from showing one ad.</summary>
/// <param name="NetworkName">The ad network that paid.</param>
/// <param name="AdUnitId">The ad network's id for this kind of ad.</param>
/// <param name="AdFormat">The format of the ad, such as REWARDED.</param>
/// <param name="Placement">The game's name for the place where the ad was shown.</param>
/// <param name="Revenue">The amount in US dollars.</param>
/// <param name="Country">The code of the player's country, or an empty text.</param>
public sealed record AdRevenue(
    string NetworkName, string AdUnitId, string AdFormat, string Placement, double Revenue, string Country = "");
