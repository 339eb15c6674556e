namespace Platform;

/// <summary>Tells which advertisement brought a player here, and what that was worth.</summary>
public interface IAttribution
{
    /// <summary>A random name of this installation.</summary>
    string InstallationId { get; }

    /// <summary>Starts the service, which then tells the listener where this installation came from.</summary>
    void Start(string devKey, IConversionListener listener);

    void SendEvent(string name, params ReadOnlySpan<EventParameter> values);

    void LogAdRevenue(AdRevenue revenue, params ReadOnlySpan<EventParameter> extra);
}

/// <summary>Hears where an installation came from.</summary>
public interface IConversionListener
{
    void OnConversionDataSuccess(string conversionData);

    void OnConversionDataFail(string error);

    void OnAppOpenAttribution(string attributionData);

    void OnAppOpenAttributionFailure(string error);
}

/// <summary>What one shown advertisement earned, in US dollars.</summary>
/// <param name="NetworkName">Who paid.</param>
/// <param name="AdUnitId">Where in the game it was shown, as the network knows it.</param>
/// <param name="AdFormat">Its kind.</param>
/// <param name="Placement">Where in the game it was shown, as the game knows it.</param>
/// <param name="Revenue">What it earned.</param>
/// <param name="Country">The code of the player's country.</param>
public sealed record AdRevenue(
    string NetworkName, string AdUnitId, string AdFormat, string Placement, double Revenue, string Country = "");
