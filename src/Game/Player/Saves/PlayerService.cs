using FirstPurchase;
using UnlockFeature;

namespace PlayerData;

/// <summary>
/// Gives access to the service of each feature. A service is created when it is first used, and kept.
/// </summary>
/// <remarks>
/// Each feature adds its service in a part of this class: <c>GearService => Get&lt;GearService>()</c>.
/// </remarks>
public static partial class PlayerService
{
    // Services that are created at the start, as they have to receive messages even if no other code uses them yet.
    private static readonly Func<object>[] EagerServices =
    [
        // First, so that it notices every feature that unlocks while the other services are created.
        () => Singleton.Of<UnlockFeatureService>(),
        () => SettingService,
        () => PlayerStatsService,
        () => EffectService,
        () => MiniGameService,
        () => QuestService,
        () => DiaryService,
        () => BattlePassService,
        () => WorldLandService.GetWorldQuest(),
        () => SevenDayLoginService,
        () => MailService,
        () => EventService.EventSummonService,
        () => EventService.EventNewYearService,
        () => RateUsService,
        () => CommunityService,
        () => Singleton.Of<FirstPurchaseService>(),
    ];

    /// <summary>Whether a developer has turned on cheats. Almost no events are sent to analytics then.</summary>
    public static bool IsCheating
    {
        get => Game.Current.Single<CheatSwitch>().IsCheating;
        set => Game.Current.Single<CheatSwitch>().IsCheating = value;
    }

    public static void ChangeCheatStatus()
    {
        IsCheating = !IsCheating;
        MessengerExtension.Pub(MessageId.cheat_status_change);
    }

    /// <summary>
    /// Creates the services that run from the start, one in each frame so that the game does not stutter.
    /// </summary>
    public static async Task InitializeServices()
    {
        foreach (var service in EagerServices)
        {
            service();
            await GameTask.NextFrame();
        }
    }

    private static T Get<T>()
        where T : class, new() => Singleton.Of<T>();

    private sealed class CheatSwitch
    {
        public bool IsCheating { get; set; }
    }
}
