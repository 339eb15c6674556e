namespace Tracking;

/// <summary>The names of the events that are sent to the attribution service.</summary>
public static class AppsFlyerEventName
{
    public const string FIRST_OPEN = "af_first_open";
    public const string AD_COMPLETE = "af_ad_complete";
    public const string COMPLETE_TUTORIAL = "af_complete_tut";
    public const string COMPLETE_CAMPAIGN_1 = "af_complete_stage_1";
    public const string COMPLETE_CAMPAIGN_2 = "af_complete_stage_2";
    public const string COMPLETE_CAMPAIGN_3 = "af_complete_stage_3";
    public const string COMPLETE_CAMPAIGN_4 = "af_complete_stage_4";
    public const string COMPLETE_CAMPAIGN_5 = "af_complete_stage_5";
    public const string CLICK_BOOSTER_1 = "af_click_booster_1";
    public const string CLICK_BOOSTER_2 = "af_click_booster_2";
}

/// <summary>The names of the parameters of the events for the attribution service.</summary>
public static class AppsFlyerParam
{
    public const string ADS_TYPE = "ads_type";
    public const string ADS_NETWORK = "ads_network";
    public const string AD_LOCATION = "ad_location";
}
