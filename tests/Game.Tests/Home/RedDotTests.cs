using Ads;
using Notification;
using QuestBase;
using UnlockFeature;

namespace Game.Tests.Home;

public sealed class RedDotTests : IDisposable
{
    private readonly TestHost host = new();
    private readonly List<string> changes = [];

    public RedDotTests()
    {
        WorldMessenger.Sub<NotificationMessage>(message => changes.Add($"{message.NotificationType} {message.ShowNotificationType}"));
    }

    private static NotificationService Notifications => SingleBehaviour.Of<NotificationService>();

    private string ChangesSinceLastRead
    {
        get
        {
            var text = string.Join(", ", changes);
            changes.Clear();
            return text;
        }
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void Red_dot_also_appears_on_its_parents_until_its_condition_ends()
    {
        var hasTask = true;
        Singleton.Of<NotificationConditions>()
            .Add(new NotificationCondition(NotificationType.hero_info, FeatureType.daily_quest, () => hasTask));
        PlayerService.QuestService.CheatMainQuest(22);
        host.RunSeconds(2);
        Assert.Equal("", ChangesSinceLastRead);
        Notifications.InitData();
        host.RunSeconds(2);
        Assert.DoesNotContain("hero", ChangesSinceLastRead);

        // When a quest unlocks a feature, its red dots appear at once.
        _ = Singleton.Of<UnlockFeatureService>();
        PlayerService.QuestService.GetCurrentMainQuest().ToQuestState(QuestState.done_not_claim);
        PlayerService.QuestService.ClaimMainQuest();
        host.RunFrames(1);
        Assert.Contains("hero_info dot, hero dot", ChangesSinceLastRead);

        // PushNotification updates a dot at once, not only at the end of the frame.
        changes.Clear();
        Notifications.PushNotification(NotificationType.hero_info);
        Assert.Equal("hero_info dot, hero dot", ChangesSinceLastRead);

        // The condition changes with time, without a save that would trigger an update.
        hasTask = false;
        host.RunSeconds(1.1);
        Assert.Contains("hero_info none, hero none", ChangesSinceLastRead);
    }

    [Fact]
    public void Plain_red_dots_hide_ad_dots_and_replace_them_when_ads_are_removed()
    {
        PlayerService.MailService.ReceiveAllMails();
        var hasEvent = false;
        Singleton.Of<NotificationConditions>()
            .Add(new NotificationCondition(NotificationType.event_login, 0, static () => ShowNotificationType.ad));
        Singleton.Of<NotificationConditions>().Add(new NotificationCondition(NotificationType.event_angry_giant, 0, () => hasEvent));
        Notifications.InitData();
        Assert.Equal(ShowNotificationType.ad, Notifications.GetShowNotificationType(NotificationType.foldout));
        Assert.Equal(ShowNotificationType.ad, Notifications.GetShowNotificationType(NotificationType.events));
        hasEvent = true;
        Assert.Equal(ShowNotificationType.dot, Notifications.GetShowNotificationType(NotificationType.events));
        Singleton.Of<AdsService>().OnAddNewRemoveAd(1);
        host.RunFrames(1);
        Assert.Superset(new HashSet<string> { "mail dot", "foldout dot" }, changes.ToHashSet());
        changes.Clear();

        // The days without ads end while the game runs.
        Singleton.Of<AdsService>().Initialize();
        host.Sleep(TimeSpan.FromDays(1));
        host.RunSeconds(2);
        Assert.Contains("event_login ad", changes);
    }
}
