using Platform;

namespace Tracking;

/// <summary>Logs what the attribution service knows about where this installation came from.</summary>
public sealed class AppsFlyerListener : IConversionListener
{
    public void OnConversionDataSuccess(string conversionData) => Write(nameof(OnConversionDataSuccess), conversionData);

    public void OnConversionDataFail(string error) => Write(nameof(OnConversionDataFail), error);

    public void OnAppOpenAttribution(string attributionData) => Write(nameof(OnAppOpenAttribution), attributionData);

    public void OnAppOpenAttributionFailure(string error) => Write(nameof(OnAppOpenAttributionFailure), error);

    private static void Write(string name, string text) => Log.Info($"[ATTRIBUTION] {name} {text}");
}
