using Cheat;
using Effect;
using Notification;
using Relic;
using Shop;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static RelicService RelicService => Get<RelicService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerRelicCollection> RelicCollection { get; } = new("player_relics");
}

public sealed partial class EffectSources
{
    public EffectSource Relics { get; } = new(EffectGroup.others, static () => PlayerService.RelicService.Relics.Effects);
}

public sealed partial class NotificationConditions
{
    public NotificationCondition Relic { get; } =
        new(NotificationType.relic, FeatureType.relic, static () => PlayerService.RelicService.CanFind());
}

public sealed partial class PackRules
{
    public PackRule Relic { get; } = new(PackType.relic, static () =>
        Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.relic) && !PlayerService.RelicService.AreAllRelicsMaxed);
}

public sealed partial class CheatRows
{
    public CheatRowDefinition Relics { get; } = new(CheatRowType.relic, "Relics", static row =>
    {
        var level = row.AddNumber("level", "Value wrong format int");
        row.AddButton("Find all", static () => PlayerService.RelicService.CheatFindAll());
        row.AddButton("Raise all", () => PlayerService.RelicService.Relics.CheatLevel(level.Value));
    })
    {
        GivePlenty = static () =>
        {
            PlayerService.RelicService.CheatFindAll();
            PlayerService.RelicService.Relics.CheatLevel(40);
        },
    };
}
