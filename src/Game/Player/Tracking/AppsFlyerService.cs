using Platform;

namespace Tracking;

/// <summary>Reports a few milestones to the attribution service, which show what an advertisement was worth.</summary>
public sealed class AppsFlyerService
{
    // Whether to report the first start of the game as soon as this service is initialised.
    private bool callFirstOpen;

    public bool IsInitialized { get; private set; }

    private static IAttribution Attribution => PlatformServices.Current.Attribution;

    public void Initialize()
    {
        Attribution.Start(PlatformServices.Current.Settings.AppsFlyerDevKey, new AppsFlyerListener());
        IsInitialized = true;
        if (callFirstOpen)
        {
            LogEventFirstOpen();
        }
    }

    public void LogEventFirstOpen() => Log(AppsFlyerEventName.FIRST_OPEN);

    /// <summary>Reports the first start of the game as soon as the service is initialised.</summary>
    public void CallFirstOpenAfterInit() => callFirstOpen = true;

    public void LogEventCompleteFirstTutorial() => Log(AppsFlyerEventName.COMPLETE_TUTORIAL);

    public void LogEventCompleteCampaign1() => Log(AppsFlyerEventName.COMPLETE_CAMPAIGN_1);

    public void LogEventCompleteCampaign2() => Log(AppsFlyerEventName.COMPLETE_CAMPAIGN_2);

    public void LogEventCompleteCampaign3() => Log(AppsFlyerEventName.COMPLETE_CAMPAIGN_3);

    public void LogEventCompleteCampaign4() => Log(AppsFlyerEventName.COMPLETE_CAMPAIGN_4);

    public void LogEventCompleteCampaign5() => Log(AppsFlyerEventName.COMPLETE_CAMPAIGN_5);

    public void LogEventClickBooster1() => Log(AppsFlyerEventName.CLICK_BOOSTER_1);

    public void LogEventClickBooster2() => Log(AppsFlyerEventName.CLICK_BOOSTER_2);

    /// <summary>Reports a rewarded ad and what it earned.</summary>
    public void LogEventAdComplete(string placementId, AdRevenue adRevenue)
    {
        const string AdType = "reward_ads";
        if (PlayerService.IsCheating)
        {
            return;
        }

        FirebaseEvent.RunAndLogErrors(() => Attribution.LogAdRevenue(
            adRevenue,
            new("country", adRevenue.Country),
            new("ad_unit", adRevenue.AdUnitId),
            new("ad_type", AdType),
            new("placement", placementId)));
        Log(
            AppsFlyerEventName.AD_COMPLETE,
            new(AppsFlyerParam.ADS_TYPE, AdType),
            new(AppsFlyerParam.ADS_NETWORK, adRevenue.NetworkName),
            new(AppsFlyerParam.AD_LOCATION, placementId));
    }

    private static void Log(string name, params EventParameter[] values)
    {
        if (!PlayerService.IsCheating)
        {
            FirebaseEvent.RunAndLogErrors(() => Attribution.SendEvent(name, values));
        }
    }
}
