using Booster;
using Effect;
using Notification;
using Shop;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static BoosterService BoosterService => Get<BoosterService>();

    public static BoosterVipService BoosterVipService => Get<BoosterVipService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerBoosterCollection> BoosterCollection { get; } = new("player_booster");
}

public sealed partial class EffectSources
{
    public EffectSource Boosters { get; } =
        new(EffectGroup.others, static () => PlayerService.BoosterService.GetBoosterEffectSummary());

    public EffectSource Vip { get; } = new(EffectGroup.others, static () => PlayerService.BoosterVipService.GetEffects());
}

public sealed partial class NotificationConditions
{
    public NotificationCondition Booster { get; } = new(
        NotificationType.booster, FeatureType.booster, static () => PlayerService.BoosterService.GetShowNotificationType());
}

public sealed partial class PackRules
{
    public PackRule AutoBooster { get; } = new(PackType.auto_booster, static () =>
        Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.booster) &&
        PlayerService.BoosterService.GetAutoBoosterRemainTime() == 0);
}

public sealed partial class ResourceKinds
{
    public ResourceKind AutoBooster { get; } = new(ResourceType.auto_booster)
    {
        PictureKey = static _ => LoadSpriteService.LoadAutoBoosterIcon(),
        NameKey = static _ => $"{ResourceType.auto_booster}",
        ExplanationKey = static _ => LocalizeConstant.PREVIEW_AUTO_BOOSTER,
        ShowsAmount = false,
        GiveToPlayer = static _ => PlayerService.BoosterService.OnUnlockAutoBooster(),
        GetRemainValue = static _ => PlayerService.BoosterService.GetAutoBoosterRemainTime(),
    };
}
