using FirstPurchase;
using UnlockFeature;

namespace PlayerData;

/// <summary>The way to every feature's service; each is made when it is first asked for, and stays.</summary>
/// <remarks>Each feature adds its service in a part of this class: <c>GearService => Get&lt;GearService>()</c>.</remarks>
public static partial class PlayerService
{
    // These listen from the start, whether or not somebody asks for them.
    private static readonly Func<object>[] FromTheStart =
    [
        // First, so that it notices every feature that opens while the others start.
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

    /// <summary>Whether a developer is cheating, which no one shall measure.</summary>
    public static bool IsCheating
    {
        get => Game.Current.Single<Switches>().IsCheating;
        set => Game.Current.Single<Switches>().IsCheating = value;
    }

    public static void ChangeCheatStatus()
    {
        IsCheating = !IsCheating;
        MessengerExtension.Pub(MessageId.cheat_status_change);
    }

    /// <summary>Makes the services that run from the start, one in a frame so that none is felt.</summary>
    public static async Task InitializeServices()
    {
        foreach (var service in FromTheStart)
        {
            service();
            await GameTask.NextFrame();
        }
    }

    private static T Get<T>()
        where T : class, new() => Singleton.Of<T>();

    private sealed class Switches
    {
        public bool IsCheating { get; set; }
    }
}
