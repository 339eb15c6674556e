using Effect;
using Mastery;
using Notification;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static MasteryService MasteryService => Get<MasteryService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerMasteryCollection> MasteryCollection { get; } = new("player_mastery");
}

public sealed partial class EffectSources
{
    public EffectSource Mastery { get; } =
        new(EffectRound.others, static () => PlayerService.MasteryService.GetAllActiveMasteryEffects());
}

public sealed partial class NotificationConditions
{
    public NotificationCondition MasteryNormal { get; } = new(
        NotificationType.mastery_normal, FeatureType.mastery, static () => PlayerService.MasteryService.Mastery.CanLearnAny());

    public NotificationCondition MasteryAscension { get; } = new(
        NotificationType.mastery_ascension, FeatureType.mastery,
        static () => MasteryService.IsAscensionOpen && PlayerService.MasteryService.Ascension.CanLearnAny());
}
