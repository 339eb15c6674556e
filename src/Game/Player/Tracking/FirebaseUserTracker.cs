using System.Globalization;
using Ads;
using FirebaseBackend;
using Platform;

namespace Tracking;

/// <summary>Sends the player's progress as properties of the user, by which reports can filter events.</summary>
public static class FirebaseUserTracker
{
    private static readonly CultureInfo English = CultureInfo.GetCultureInfo("en-US");

    /// <summary>
    /// Sends the properties, read from the features' services. Call it only after the player's data has been loaded.
    /// </summary>
    public static void SetUserProperties()
    {
        if (PlayerService.IsCheating)
        {
            return;
        }

        var tracking = Singleton.Of<TrackingService>();
        Set(
            PlayerService.PlayerAuthService.GetPlayerId(),
            tracking.GetOnlineTime(),
            PlayerService.CampaignService.GetMaxStage(),
            PlayerService.QuestService.GetCurrentMainQuestId(),
            tracking.GetIAPCount(),
            Singleton.Of<AdsService>().GetAdCount(),
            PlayerService.MoneyService.GetMoney(MoneyType.gold),
            PlayerService.MoneyService.GetMoney(MoneyType.gem));
    }

    /// <summary>Sends the properties, read from the saved data, before the features' services can be created.</summary>
    public static void SetSavedUserProperties()
    {
        if (PlayerService.IsCheating)
        {
            return;
        }

        var saved = Singleton.Of<PlayerSaveLoadService>();
        var tracking = saved.TrackingCollection.SnapshotFromDevice;
        var money = saved.MoneyCollection.SnapshotFromDevice;
        Set(
            Singleton.Of<FirebaseService>().GetPlayerId(),
            tracking?.OnlineTime ?? 0,
            saved.CampaignCollection.SnapshotFromDevice?.MaxReachedStage ?? 0,
            saved.QuestCollection.SnapshotFromDevice?.CurrentMainQuest.QuestId ?? 0,
            tracking?.IAPCount ?? 0,
            saved.AdsCollection.SnapshotFromDevice?.AdCount ?? 0,
            money?.GetMoney(MoneyType.gold) ?? default,
            money?.GetMoney(MoneyType.gem) ?? default);
    }

    private static void Set(
        string playerId, double onlineTime, int stage, int quest, int purchases, int ads, BigNumber gold, BigNumber gems)
    {
        var services = PlatformServices.Current;
        Set(FirebaseUserProperty.PLAYER_ID, playerId.Length > 0 ? playerId : null);
        Set(FirebaseUserProperty.SERVER_ID, null);
        Set(FirebaseUserProperty.APPSFLYER_ID, services.Attribution.InstallationId);
        Set(FirebaseUserProperty.CREATED_TIME, null);
        Set(FirebaseUserProperty.ONLINE_TIME, Text((long)onlineTime));
        Set(FirebaseUserProperty.MAX_STAGE, Text(stage));
        Set(FirebaseUserProperty.MAX_QUEST, Text(quest));
        Set(FirebaseUserProperty.IAP_COUNT, Text(purchases));
        Set(FirebaseUserProperty.IAA_COUNT, Text(ads));
        Set(FirebaseUserProperty.REMAINING_COIN, gold.GetValueInDouble().ToString("F2", English));
        Set(FirebaseUserProperty.REMAINING_GEM, gems.GetValueInDouble().ToString("F2", English));

        void Set(string name, string? value) => services.Analytics.SetUserProperty(name, value);

        static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);
    }
}
