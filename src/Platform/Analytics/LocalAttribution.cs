namespace Platform;

/// <summary>
/// Reports that no advertisement led to the installation, and writes events into the <see cref="EventLog"/>.
/// </summary>
internal sealed class LocalAttribution(EventLog events, string installationId) : IAttribution
{
    public string InstallationId => installationId;

    public void Start(string devKey, IConversionListener listener) =>
        listener.OnConversionDataSuccess("""{"af_status":"Organic"}""");

    public void SendEvent(string name, params ReadOnlySpan<EventParameter> values) =>
        events.Write("attribution", name, values);

    public void LogAdRevenue(AdRevenue revenue, params ReadOnlySpan<EventParameter> extra) => events.Write(
        "attribution", "ad_revenue",
        [new("network", revenue.NetworkName), new("revenue", revenue.Revenue), new("currency", "USD"), .. extra]);
}
