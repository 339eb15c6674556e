using Ads;
using Notification;
using QuestBase;
using UnlockFeature;

namespace Game.Tests.Home;

public sealed class RedDotTests : IDisposable
{
    private readonly Stage device = new();
    private readonly List<string> told = [];

    public RedDotTests()
    {
        WorldMessenger.Sub<NotificationMessage>(message => told.Add($"{message.NotificationType} {message.ShowNotificationType}"));
    }

    private static NotificationService Dots => SingleBehaviour.Of<NotificationService>();

    private string Told
    {
        get
        {
            var all = string.Join(", ", told);
            told.Clear();
            return all;
        }
    }

    public void Dispose() => device.Dispose();

    [Fact]
    public void Dots_lead_from_the_menu_to_what_can_be_done_and_go_out_after_it()
    {
        var waits = true;
        Singleton.Of<NotificationConditions>()
            .Add(new NotificationCondition(NotificationType.hero_info, FeatureType.daily_quest, () => waits));
        PlayerService.QuestService.CheatMainQuest(22);
        device.Seconds(2);
        Assert.Equal("", Told);
        Dots.InitData();
        device.Seconds(2);
        Assert.DoesNotContain("hero", Told);

        // When a quest unlocks a feature, the dots for what is waiting there light up.
        _ = Singleton.Of<UnlockFeatureService>();
        PlayerService.QuestService.GetCurrentMainQuest().ToQuestState(QuestState.done_not_claim);
        PlayerService.QuestService.ClaimMainQuest();
        device.Frames(1);
        Assert.Contains("hero_info dot, hero dot", Told);

        // PushNotification updates a dot at once, not only at the end of the frame.
        told.Clear();
        Dots.PushNotification(NotificationType.hero_info);
        Assert.Equal("hero_info dot, hero dot", Told);

        // This changes with time, without a save that would trigger an update.
        waits = false;
        device.Seconds(1.1);
        Assert.Contains("hero_info none, hero none", Told);
    }

    [Fact]
    public void An_ad_is_news_where_there_is_no_other_and_who_needs_none_sees_a_plain_dot()
    {
        PlayerService.MailService.ReceiveAllMails();
        var hasEvent = false;
        Singleton.Of<NotificationConditions>()
            .Add(new NotificationCondition(NotificationType.event_login, 0, static () => ShowNotificationType.ad));
        Singleton.Of<NotificationConditions>().Add(new NotificationCondition(NotificationType.event_angry_giant, 0, () => hasEvent));
        Dots.InitData();
        Assert.Equal(ShowNotificationType.ad, Dots.GetShowNotificationType(NotificationType.foldout));
        Assert.Equal(ShowNotificationType.ad, Dots.GetShowNotificationType(NotificationType.events));
        hasEvent = true;
        Assert.Equal(ShowNotificationType.dot, Dots.GetShowNotificationType(NotificationType.events));
        Singleton.Of<AdsService>().OnAddNewRemoveAd(1);
        device.Frames(1);
        Assert.Superset(new HashSet<string> { "mail dot", "foldout dot" }, told.ToHashSet());
        told.Clear();

        // The days without ads end while the game runs.
        Singleton.Of<AdsService>().Initialize();
        device.Sleep(TimeSpan.FromDays(1));
        device.Seconds(2);
        Assert.Contains("event_login ad", told);
    }
}
