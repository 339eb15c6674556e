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
    void onConversionDataSuccess(string conversionData);

    void onConversionDataFail(string error);

    void onAppOpenAttribution(string attributionData);

    void onAppOpenAttributionFailure(string error);
}

/// <summary>What one shown advertisement earned, in US dollars.</summary>
public sealed record AdRevenue(string NetworkName, string AdUnitId, string AdFormat, string Placement, double Revenue);
