namespace Platform;

/// <summary>Reports which advertisement brought a player to the game, and what the player does then.</summary>
public interface IAttribution
{
    /// <summary>A random id of this installation.</summary>
    string InstallationId { get; }

    /// <summary>Starts the service, which then tells the listener where this installation came from.</summary>
    void Start(string devKey, IConversionListener listener);

    void SendEvent(string name, params ReadOnlySpan<EventParameter> values);

    void LogAdRevenue(AdRevenue revenue, params ReadOnlySpan<EventParameter> extra);
}

/// <summary>Is told where an installation came from.</summary>
public interface IConversionListener
{
    void OnConversionDataSuccess(string conversionData);

    void OnConversionDataFail(string error);

    void OnAppOpenAttribution(string attributionData);

    void OnAppOpenAttributionFailure(string error);
}

/// <summary>What one shown advertisement earned, in US dollars.</summary>
/// <param name="NetworkName">The ad network that paid.</param>
/// <param name="AdUnitId">The ad network's id for this kind of ad.</param>
/// <param name="AdFormat">The format of the ad, such as REWARDED.</param>
/// <param name="Placement">Where in the game it was shown, as the game knows it.</param>
/// <param name="Revenue">The amount in US dollars.</param>
/// <param name="Country">The code of the player's country.</param>
public sealed record AdRevenue(
    string NetworkName, string AdUnitId, string AdFormat, string Placement, double Revenue, string Country = "");
