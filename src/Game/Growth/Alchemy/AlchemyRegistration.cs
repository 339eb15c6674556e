using Cheat;
using Effect;
using Notification;
using Research;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static AlchemyService AlchemyService => Get<AlchemyService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerResearchCollection> ResearchCollection { get; } = new("player_research");
}

public sealed partial class EffectSources
{
    public EffectSource Research { get; } =
        new(EffectGroup.others, static () => PlayerService.AlchemyService.GetAllEffects());
}

public sealed partial class NotificationConditions
{
    public NotificationCondition ExpeditionAlchemy { get; } = new(
        NotificationType.expedition_alchemy, FeatureType.research, static () => PlayerService.AlchemyService.CanShowNotification());
}

public sealed partial class CheatRows
{
    public CheatRowDefinition Research { get; } = new(CheatRowType.alchemy, "Alchemy", static row =>
        row.AddButton("Refresh ads", static () => PlayerService.AlchemyService.RefreshAds()))
    {
        GivePlenty = static () => PlayerService.AlchemyService.CheatLearn(30),
    };
}
