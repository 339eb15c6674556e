using Ads;
using AssetLoad;
using Enemy;
using FirebaseBackend;
using Gameplay.Campaign;
using GiftCodeClient;
using Mail;
using Notification;
using Quest;
using QuestBase;
using TimeManager;

namespace Game.Tests.Home;

public sealed class MailTests : IDisposable
{
    private readonly TempFolder folder = new();

    private static MailService Mails => PlayerService.MailService;

    private static int Gems => PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger();

    private static ShowNotificationType RedDot =>
        SingleBehaviour.Of<NotificationService>().GetShowNotificationType(NotificationType.foldout);

    /// <summary>The letters in the mailbox now, such as "quest_15 daily".</summary>
    private static string LetterKeys =>
        string.Join(' ', Mails.GetMails().Select(static letter => letter.Row.TextKeyPrefix["mail_".Length..]));

    public void Dispose() => folder.Dispose();

    [Fact]
    public void Quest_letters_arrive_once_and_expire_after_thirty_days()
    {
        using (var host = StartGame(14))
        {
            Assert.Equal(("daily daily_ad", ShowNotificationType.dot), (LetterKeys, RedDot));
            PlayerService.QuestService.CheatMainQuest(16);
            Assert.Equal("quest_15 daily daily_ad", LetterKeys);
            Mails.Receive(Mails.GetMails()[0]);
            Assert.Equal((50, "daily daily_ad"), (Gems, LetterKeys));
            PlayerService.QuestService.CheatMainQuest(26);
            Assert.Equal("quest_25 daily daily_ad", LetterKeys);
            SaveAll(host);
        }

        using (var host = StartGame(26, days: 29))
        {
            Assert.StartsWith("quest_25 ", LetterKeys);
            host.Sleep(TimeSpan.FromDays(1));
            host.RunSeconds(2);
            Assert.DoesNotContain("quest", LetterKeys);

            // The clock was wrong. Once it is right, the letter is back in the mailbox.
            host.Sleep(TimeSpan.FromDays(-1));
            host.RunSeconds(2);
            Assert.StartsWith("quest_25 ", LetterKeys);
        }
    }

    [Fact]
    public void Quest_letter_that_arrived_while_the_clock_was_wrong_lasts_thirty_days()
    {
        using var host = StartGame(14, days: -4000);
        PlayerService.QuestService.CheatMainQuest(16);
        Assert.StartsWith("quest_15 ", LetterKeys);
        host.Sleep(TimeSpan.FromDays(4000));
        host.RunSeconds(2);
        host.Sleep(TimeSpan.FromDays(29));
        host.RunSeconds(2);
        Assert.StartsWith("quest_15 ", LetterKeys);
        host.Sleep(TimeSpan.FromDays(1));
        Assert.DoesNotContain("quest", LetterKeys);
    }

    [Fact]
    public void All_quest_letters_have_arrived_after_the_last_main_quest()
    {
        using var host = StartGame(int.MaxValue);
        var letters = Singleton.Of<LoadResourceService>().LoadCsv<MailConfigData>().QuestMails;
        Assert.Equal(letters.Count, Mails.GetMails().Count(static letter => letter.IsQuestMail));
    }

    [Fact]
    public void Each_boss_sends_a_letter_only_after_the_player_has_won_his_stage()
    {
        using var host = StartGame(1);
        var tables = Singleton.Of<LoadResourceService>();
        var campaign = tables.LoadCsv<CampaignConfigData>();
        Assert.All(tables.LoadCsv<MailConfigData>().QuestMails, letter =>
        {
            var lastStage = tables.LoadCsv<MainQuestDataConfig>().Quests.Take(letter.QuestId)
                .Where(static quest => quest.QuestData is { QuestType: QuestType.clear_mode, QuestTarget: QuestTarget.campaign })
                .Max(static quest => quest.QuestData.TargetId);
            var defeatedBosses = new HashSet<EnemyType>();
            for (var stageId = CampaignConstant.FirstStage; stageId <= lastStage; stageId = CampaignHelper.GetNextCampaignLevel(stageId))
            {
                defeatedBosses.UnionWith(campaign.GetBossSpawnData(stageId).Enemies);
            }

            Assert.Contains(letter.Sender, defeatedBosses);
        });
    }

    [Fact]
    public void Daily_and_weekly_letters_arrive_on_time_with_a_red_dot()
    {
        using var host = StartGame(1);
        for (var day = 0; day < 15; day++)
        {
            Assert.Equal(day is 7 or 14 ? "daily daily_ad weekly" : "daily daily_ad", LetterKeys);
            Assert.Equal(ShowNotificationType.dot, RedDot);
            Assert.Equal(LogicCode.SUCCESS, Mails.ReceiveAllMails().LogicCode);
            Assert.Equal((5 * (day + 1), "daily_ad", ShowNotificationType.ad), (Gems, LetterKeys, RedDot));
            host.Sleep(TimeService.GetTimeRemainEndOfDay);
            host.RunSeconds(2);
        }

        Singleton.Of<AdsService>().OnAddNewRemoveAd(-1);
        Mails.ReceiveAllMails();
        Assert.Equal((5 * 16 + 20, "", ShowNotificationType.none), (Gems, LetterKeys, RedDot));
    }

    [Fact]
    public void Daily_letter_is_not_delayed_after_the_clock_was_ahead()
    {
        using var host = StartGame(14);
        foreach (var days in (int[])[60, -60, 1])
        {
            Mails.ReceiveAllMails();
            Assert.Equal("daily_ad", LetterKeys);
            host.Sleep(TimeSpan.FromDays(days));
            host.RunSeconds(2);
        }

        Assert.Equal("daily daily_ad", LetterKeys);
    }

    [Fact]
    public void Letter_with_a_gift_code_stays_until_the_code_is_used()
    {
        using (var host = StartGame(int.MaxValue))
        {
            host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
            host.Nodes().OfType<EnhanceStatsManager>().Single().ToggleSheetEnhanceStats(true);
            host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_mail));
            host.Click("Claim all");
            host.RunSeconds(1);
            Assert.NotEqual(ModalType.modal_coupon, UIController.Modals.CurrentKey);
            foreach (var code in (string[])["warmfeet", "nextbud"])
            {
                UIService.CloseAllModals();
                host.Wait(static () => UIController.Modals.CurrentKey == ModalType.modal_coupon);
                Assert.Equal(code, host.Nodes().OfType<TextInput>().Single().Text);
            }

            Assert.Equal("quest_25 quest_105 daily_ad", LetterKeys);
            SaveAll(host);
        }

        using (var host = StartGame(int.MaxValue, days: 40))
        {
            var gemsBefore = Gems;
            Assert.StartsWith("quest_25 quest_105 ", LetterKeys);
            host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_mail));
            Mails.ReceiveAllMails();
            Assert.StartsWith("quest_25 quest_105 ", LetterKeys);
            Assert.Equal(gemsBefore + 5, Gems);
            host.Wait(Singleton.Of<FirebaseService>().Initialize(haveInternet: true));
            host.Wait(Singleton.Of<GiftCodeClaimService>().ClaimGiftCode("WarmFeet"));
            Assert.StartsWith("quest_105 ", LetterKeys);
        }
    }

    [Fact]
    public void First_letters_arrive_once_there_is_an_internet_connection()
    {
        using var host = StartGame(20, isOffline: true);
        Assert.Equal(("", ShowNotificationType.none), (LetterKeys, RedDot));
        Assert.Equal(LogicCode.FAILED, Mails.ReceiveAllMails().LogicCode);
        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_mail));
        Assert.Contains("No internet", host.Labels().Select(static label => label.Text));
        host.RunUntilEnded(UIService.CloseModalAsync());

        host.Platform.Faults.Offline = false;
        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_mail));
        Assert.Contains("One cold foot", host.Labels().Select(static label => label.Text));
        host.Platform.Faults.Offline = true;
        host.Click("Claim all");
        host.RunSeconds(0.5);
        Assert.Contains("This needs the internet.", host.Labels().Select(static label => label.Text));
        Assert.Equal(0, Gems);
    }

    private static void SaveAll(TestHost host) => host.Wait(Singleton.Of<PlayerSaveLoadService>().ForceSaveAll(ignoreIsCheating: true));

    private TestHost StartGame(int quest, int days = 0, bool isOffline = false)
    {
        var host = new TestHost(folder, now: new DateTime(2026, 5, 4, 12, 0, 0, DateTimeKind.Utc).AddDays(days));
        host.Platform.Faults.Offline = isOffline;
        host.StartAsNewPlayer("en");
        PlayerService.QuestService.CheatMainQuest(quest);
        host.Wait(PlayerService.InitializeServices());
        SingleBehaviour.Of<NotificationService>().InitData();
        return host;
    }
}
