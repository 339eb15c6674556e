using Effect;
using Notification;
using Player;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static HeroService HeroService => Get<HeroService>();

    public static PlayerStatsService PlayerStatsService => Get<PlayerStatsService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerHeroCollection> HeroCollection { get; } = new("player_heroes");

    public SaveLoadService<PlayerStatsCollection> StatCollection { get; } = new("player_stats");
}

public sealed partial class ResourceKinds
{
    public ResourceKind Hero { get; } = new(ResourceType.hero)
    {
        Receive = static reward => PlayerService.HeroService.OnEarnNewHero(reward.ResourceId),
    };
}

public sealed partial class EffectSources
{
    public EffectSource Heroes { get; } =
        new(EffectRound.others, static () => PlayerService.HeroService.GetAllActiveHeroOwnedEffects());
}

public sealed partial class NotificationConditions
{
    public NotificationCondition HeroChange { get; } = new(
        NotificationType.hero_change, FeatureType.change_hero, static () => PlayerService.HeroService.GetNoti());
}
