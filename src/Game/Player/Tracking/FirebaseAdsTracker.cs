using Platform;

namespace Tracking;

/// <summary>Reports rewarded ads.</summary>
public static class FirebaseAdsTracker
{
    private const string AdPlatform = "local";

    public static void LogAdsClick() => FirebaseEvent.Log(FirebaseEventName.AD_CLICK);

    public static void LogAdsReward() => FirebaseEvent.Log(FirebaseEventName.AD_REWARD);

    public static void LogAdsImpression(AdRevenue? adRevenue)
    {
        if (adRevenue is not null)
        {
            FirebaseEvent.Log(FirebaseEventName.AD_IMPRESSION, () =>
            [
                new(FirebaseParam.AD_PLATFORM, AdPlatform),
                new(FirebaseParam.AD_SOURCE, adRevenue.NetworkName),
                new(FirebaseParam.AD_UNIT_NAME, adRevenue.AdUnitId),
                new(FirebaseParam.AD_FORMAT, adRevenue.AdFormat),
                new(FirebaseParam.AD_CURRENCY, "USD"),
                new(FirebaseParam.AD_PLACEMENT_ID, adRevenue.Placement),
                new(FirebaseParam.AD_REVENUE, adRevenue.Revenue),
            ]);
        }
    }
}
