using Cheat;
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
        new(EffectGroup.others, static () => PlayerService.MasteryService.GetAllActiveMasteryEffects());
}

public sealed partial class NotificationConditions
{
    public NotificationCondition MasteryNormal { get; } = new(
        NotificationType.mastery_normal, FeatureType.mastery, static () => PlayerService.MasteryService.Mastery.CanLearnAny());

    public NotificationCondition MasteryAscension { get; } = new(
        NotificationType.mastery_ascension, FeatureType.mastery,
        static () => MasteryService.IsAscensionUnlocked && PlayerService.MasteryService.Ascension.CanLearnAny());
}

public sealed partial class CheatRows
{
    public CheatRowDefinition MasteryPoints { get; } = new(CheatRowType.mastery, "Mastery", static row =>
    {
        var points = row.AddNumber("points", "Value wrong format int");
        row.AddButton("Add", () => PlayerService.MasteryService.OnEarnNewMasteryPoint(points.Value));
        row.AddButton("Remove", () => PlayerService.MasteryService.OnEarnNewMasteryPoint(-points.Value));
    })
    {
        GivePlenty = static () => PlayerService.MasteryService.OnEarnNewMasteryPoint(200),
    };
}
