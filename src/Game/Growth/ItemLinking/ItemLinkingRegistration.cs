using Effect;
using ItemLinking;
using Notification;
using Tracking;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static ItemLinkingService ItemLinkingService => Get<ItemLinkingService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerItemLinkingCollection> ItemLinkingCollection { get; } = new("player_item_linking");
}

public sealed partial class EffectSources
{
    public EffectSource ItemLinking { get; } =
        new(EffectGroup.others, static () => PlayerService.ItemLinkingService.GetAllActiveEffect());
}

public sealed partial class NotificationConditions
{
    public IReadOnlyList<NotificationCondition> ItemLinking { get; } =
    [
        .. Enum.GetValues<ItemLinkingType>().Select(static type => new NotificationCondition(
            ItemLinkingService.GetNotificationType(type), FeatureType.item_linking,
            () => PlayerService.ItemLinkingService.CanEnhanceAll(type))),
    ];
}

public sealed partial class SideButtons
{
    public SideButton ItemLinking { get; } = new(
        SideButtonPlace.item_linking, ModalType.modal_linking, "feature_name_item_linking")
    {
        Feature = FeatureType.item_linking,
        Notification = NotificationType.item_linking,
        ReportClick = FirebaseButtonClickTracker.LogMainMenuItemLinking,
    };
}
