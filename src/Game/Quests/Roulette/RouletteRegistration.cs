using Cheat;
using Notification;
using Roulette;
using Tracking;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static RouletteService RouletteService => Get<RouletteService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerRouletteCollection> RouletteCollection { get; } = new("player_roulette");
}

public sealed partial class SideButtons
{
    public SideButton Roulette { get; } = new(
        SideButtonPlace.roulette, ModalType.modal_roulette, "feature_name_roulette")
    {
        Feature = FeatureType.roulette,
        Notification = NotificationType.roulette,
        ReportClick = FirebaseButtonClickTracker.LogMainMenuRoulette,
    };
}

public sealed partial class NotificationConditions
{
    public NotificationCondition Roulette { get; } = new(
        NotificationType.roulette, FeatureType.roulette, static () => PlayerService.RouletteService.GetShowNotificationType());
}

public sealed partial class CheatRows
{
    public CheatRowDefinition Roulette { get; } = new(CheatRowType.roulette, "Roulette", static row =>
        row.AddButton("New spins", PlayerService.RouletteService.CheatNewDay));
}
