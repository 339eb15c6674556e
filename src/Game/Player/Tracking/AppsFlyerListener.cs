using Platform;

namespace Tracking;

/// <summary>Logs what the attribution service knows about where this installation came from.</summary>
public sealed class AppsFlyerListener : IConversionListener
{
    public void OnConversionDataSuccess(string conversionData) => LogCallback(nameof(OnConversionDataSuccess), conversionData);

    public void OnConversionDataFail(string error) => LogCallback(nameof(OnConversionDataFail), error);

    public void OnAppOpenAttribution(string attributionData) => LogCallback(nameof(OnAppOpenAttribution), attributionData);

    public void OnAppOpenAttributionFailure(string error) => LogCallback(nameof(OnAppOpenAttributionFailure), error);

    private static void LogCallback(string name, string text) => Log.Info($"[ATTRIBUTION] {name} {text}");
}
