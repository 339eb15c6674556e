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

    private static MailService Post => PlayerService.MailService;

    private static int Gems => PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger();

    private static ShowNotificationType Dot =>
        SingleBehaviour.Of<NotificationService>().GetShowNotificationType(NotificationType.foldout);

    /// <summary>The letters in the mailbox now, such as "quest_15 daily".</summary>
    private static string Box => string.Join(' ', Post.GetMails().Select(static letter => letter.Row.Text["mail_".Length..]));

    public void Dispose() => folder.Dispose();

    [Fact]
    public void Giants_write_once_after_their_quests_and_wait_thirty_days()
    {
        using (var stage = Play(14))
        {
            Assert.Equal(("daily daily_ad", ShowNotificationType.dot), (Box, Dot));
            PlayerService.QuestService.CheatMainQuest(16);
            Assert.Equal("quest_15 daily daily_ad", Box);
            Post.Receive(Post.GetMails()[0]);
            Assert.Equal((50, "daily daily_ad"), (Gems, Box));
            PlayerService.QuestService.CheatMainQuest(26);
            Assert.Equal("quest_25 daily daily_ad", Box);
            Save(stage);
        }

        using (var stage = Play(26, days: 29))
        {
            Assert.StartsWith("quest_25 ", Box);
            stage.Sleep(TimeSpan.FromDays(1));
            stage.Seconds(2);
            Assert.DoesNotContain("quest", Box);

            // The clock was wrong. Once it is right, the letter is there again.
            stage.Sleep(TimeSpan.FromDays(-1));
            stage.Seconds(2);
            Assert.StartsWith("quest_25 ", Box);
        }
    }

    [Fact]
    public void A_letter_that_came_under_a_dead_battery_waits_as_long_as_any()
    {
        using var stage = Play(14, days: -4000);
        PlayerService.QuestService.CheatMainQuest(16);
        Assert.StartsWith("quest_15 ", Box);
        stage.Sleep(TimeSpan.FromDays(4000));
        stage.Seconds(2);
        stage.Sleep(TimeSpan.FromDays(29));
        stage.Seconds(2);
        Assert.StartsWith("quest_15 ", Box);
        stage.Sleep(TimeSpan.FromDays(1));
        Assert.DoesNotContain("quest", Box);
    }

    [Fact]
    public void Who_has_finished_the_chain_finds_all_its_letters()
    {
        using var stage = Play(int.MaxValue);
        var letters = Singleton.Of<LoadResourceService>().LoadCsv<MailConfigData>().QuestMails;
        Assert.Equal(letters.Count, Post.GetMails().Count(static letter => letter.IsQuestMail));
    }

    [Fact]
    public void No_giant_writes_before_the_player_was_there_and_has_the_petal()
    {
        using var stage = Play(1);
        var tables = Singleton.Of<LoadResourceService>();
        var road = tables.LoadCsv<CampaignConfigData>();
        Assert.All(tables.LoadCsv<MailConfigData>().QuestMails, letter =>
        {
            var beaten = tables.LoadCsv<MainQuestDataConfig>().Quests.Take(letter.QuestId)
                .Where(static quest => quest.QuestData is { QuestType: QuestType.clear_mode, QuestTarget: QuestTarget.campaign })
                .Max(static quest => quest.QuestData.TargetId);
            var met = new HashSet<EnemyType>();
            for (var level = CampaignConstant.FirstStage; level <= beaten; level = CampaignHelper.GetNextCampaignLevel(level))
            {
                met.UnionWith(road.GetBossSpawnData(level).Enemies);
            }

            Assert.Contains(letter.Sender, met);
        });
    }

    [Fact]
    public void Daily_letters_come_each_day_the_parcel_after_a_week_and_nobody_misses_the_dot()
    {
        using var stage = Play(1);
        for (var day = 0; day < 15; day++)
        {
            Assert.Equal(day is 7 or 14 ? "daily daily_ad weekly" : "daily daily_ad", Box);
            Assert.Equal(ShowNotificationType.dot, Dot);
            Assert.Equal(LogicCode.SUCCESS, Post.ReceiveAllMails().LogicCode);
            Assert.Equal((5 * (day + 1), "daily_ad", ShowNotificationType.ad), (Gems, Box, Dot));
            stage.Sleep(TimeService.GetTimeRemainEndOfDay);
            stage.Seconds(2);
        }

        Singleton.Of<AdsService>().OnAddNewRemoveAd(-1);
        Post.ReceiveAllMails();
        Assert.Equal((5 * 16 + 10, "", ShowNotificationType.none), (Gems, Box, Dot));
    }

    [Fact]
    public void A_clock_that_was_ahead_holds_up_no_letter()
    {
        using var stage = Play(14);
        foreach (var days in (int[])[60, -60, 1])
        {
            Post.ReceiveAllMails();
            Assert.Equal("daily_ad", Box);
            stage.Sleep(TimeSpan.FromDays(days));
            stage.Seconds(2);
        }

        Assert.Equal("daily daily_ad", Box);
    }

    [Fact]
    public void A_letter_with_a_gift_code_stays_until_that_is_used()
    {
        using (var stage = Play(int.MaxValue))
        {
            stage.Finish(UIService.OpenScreenMainMenuAsync());
            stage.Finish(UIService.OpenModalAsync(ModalType.modal_mail));
            stage.Tap("Claim all");
            stage.Seconds(1);
            Assert.NotEqual(ModalType.modal_coupon, UIController.Modals.CurrentKey);
            foreach (var code in (string[])["warmfeet", "nextbud"])
            {
                UIService.CloseAllModals();
                stage.Wait(static () => UIController.Modals.CurrentKey == ModalType.modal_coupon);
                Assert.Equal(code, stage.Nodes().OfType<TextInput>().Single().Text);
            }

            Assert.Equal("quest_25 quest_105 daily_ad", Box);
            Save(stage);
        }

        using (var stage = Play(int.MaxValue, days: 40))
        {
            var gems = Gems;
            Assert.StartsWith("quest_25 quest_105 ", Box);
            stage.Finish(UIService.OpenModalAsync(ModalType.modal_mail));
            Post.ReceiveAllMails();
            Assert.StartsWith("quest_25 quest_105 ", Box);
            Assert.Equal(gems + 5, Gems);
            stage.Wait(Singleton.Of<FirebaseService>().Initialize(haveInternet: true));
            stage.Wait(Singleton.Of<GiftCodeClaimService>().ClaimGiftCode("WarmFeet"));
            Assert.StartsWith("quest_105 ", Box);
        }
    }

    [Fact]
    public void Without_internet_the_owl_sleeps_and_the_first_letters_come_later()
    {
        using var stage = Play(20, isOffline: true);
        Assert.Equal(("", ShowNotificationType.none), (Box, Dot));
        Assert.Equal(LogicCode.FAILED, Post.ReceiveAllMails().LogicCode);
        stage.Finish(UIService.OpenModalAsync(ModalType.modal_mail));
        Assert.Contains("No internet", stage.Texts().Select(static label => label.Text));
        stage.Finish(UIService.CloseModalAsync());

        stage.Platform.Faults.Offline = false;
        stage.Finish(UIService.OpenModalAsync(ModalType.modal_mail));
        Assert.Contains("One cold foot", stage.Texts().Select(static label => label.Text));
        stage.Platform.Faults.Offline = true;
        stage.Tap("Claim all");
        stage.Seconds(0.5);
        Assert.Contains("This needs the internet.", stage.Texts().Select(static label => label.Text));
        Assert.Equal(0, Gems);
    }

    private static void Save(Stage stage) => stage.Wait(Singleton.Of<PlayerSaveLoadService>().ForceSaveAll(ignoreIsCheating: true));

    private Stage Play(int quest, int days = 0, bool isOffline = false)
    {
        var stage = new Stage(folder, now: new DateTime(2026, 5, 4, 12, 0, 0, DateTimeKind.Utc).AddDays(days));
        stage.Platform.Faults.Offline = isOffline;
        stage.Begin("en");
        PlayerService.QuestService.CheatMainQuest(quest);
        stage.Wait(PlayerService.InitializeServices());
        SingleBehaviour.Of<NotificationService>().InitData();
        return stage;
    }
}
