using Mail;
using Notification;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static MailService MailService => Get<MailService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerMailCollection> MailCollection { get; } = new("player_mail");
}

public sealed partial class NotificationConditions
{
    public NotificationCondition Mail { get; } = new(
        NotificationType.mail, FeatureType.none, static () => PlayerService.MailService.GetShowNotificationType());
}
