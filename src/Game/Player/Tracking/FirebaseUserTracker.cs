/*
 * Collects the player's progress from one of two sources and hands it to SetProperties, which
 * formats it and passes it to analytics. FirebaseEvent calls SetUserProperties before its events,
 * and FirebaseTracker calls SetSavedUserProperties for early ones. Both callers do so inside
 * RunAndLogErrors, so an exception here is logged but also keeps the event that follows from being
 * sent.
 */
using System.Globalization;
using Ads;
using FirebaseBackend;
using Platform;

namespace Tracking;

/// <summary>Sends the player's progress as properties of the user, by which reports can filter events.</summary>
public static class FirebaseUserTracker
{
    /// <summary>
    /// Fixes the decimal point for the money amounts; under a German culture 1234.5 would become
    /// 1234,50 instead of 1234.50.
    /// </summary>
    private static readonly CultureInfo EnglishCulture = CultureInfo.GetCultureInfo("en-US");

    /// <summary>
    /// Sends the properties, read from the features' services. Call it only after the player's data has been loaded.
    /// </summary>
    public static void SetUserProperties()
    {
        // Needed although FirebaseEvent.Log checks it too, because LogAlways gets here even when
        // cheats are on.
        if (PlayerService.IsCheating)
        {
            return;
        }

        var tracking = Singleton.Of<TrackingService>();
        SetProperties(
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

        var saves = Singleton.Of<PlayerSaveLoadService>();
        // The snapshot is null if there is no saved data, and the values below then fall back to
        // zero or the default amount.
        var tracking = saves.TrackingCollection.SnapshotFromDevice;
        var money = saves.MoneyCollection.SnapshotFromDevice;
        SetProperties(
            Singleton.Of<FirebaseService>().GetPlayerId(),
            tracking?.OnlineTime ?? 0,
            saves.CampaignCollection.SnapshotFromDevice?.MaxReachedStage ?? 0,
            saves.QuestCollection.SnapshotFromDevice?.CurrentMainQuest.QuestId ?? 0,
            tracking?.IAPCount ?? 0,
            saves.AdsCollection.SnapshotFromDevice?.AdCount ?? 0,
            money?.GetMoney(MoneyType.gold) ?? default,
            money?.GetMoney(MoneyType.gem) ?? default);
    }

    /// <summary>
    /// Both sources end here, so that a property has the same format whichever path set it. Keep
    /// the arguments in the same order in both calls: the four counts and ids are all int, and the
    /// compiler would not notice a swap.
    /// </summary>
    private static void SetProperties(
        string playerId, double onlineTime, int stage, int quest, int purchases, int ads, BigNumber gold, BigNumber gems)
    {
        var services = PlatformServices.Current;
        // An empty id is sent as null, so that it does not count as a player's id.
        SetProperty(FirebaseUserProperty.PLAYER_ID, playerId.Length > 0 ? playerId : null);
        SetProperty(FirebaseUserProperty.SERVER_ID, null);
        SetProperty(FirebaseUserProperty.APPSFLYER_ID, services.Attribution.InstallationId);
        SetProperty(FirebaseUserProperty.CREATED_TIME, null);
        // The cast drops the fraction of a second: 59.9 is sent as 59.
        SetProperty(FirebaseUserProperty.ONLINE_TIME, ToText((long)onlineTime));
        SetProperty(FirebaseUserProperty.MAX_STAGE, ToText(stage));
        SetProperty(FirebaseUserProperty.MAX_QUEST, ToText(quest));
        SetProperty(FirebaseUserProperty.IAP_COUNT, ToText(purchases));
        SetProperty(FirebaseUserProperty.IAA_COUNT, ToText(ads));
        SetProperty(FirebaseUserProperty.REMAINING_COIN, gold.GetValueInDouble().ToString("F2", EnglishCulture));
        SetProperty(FirebaseUserProperty.REMAINING_GEM, gems.GetValueInDouble().ToString("F2", EnglishCulture));

        void SetProperty(string name, string? value) => services.Analytics.SetUserProperty(name, value);

        static string ToText(long number) => number.ToString(CultureInfo.InvariantCulture);
    }
}
