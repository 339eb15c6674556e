using Ads;
using Events;
using Gacha;
using Game.Tests.Player;
using TimeManager;

namespace Game.Tests.Events;

/// <summary>
/// Simulates a week in which the clock is wrong again and again, and checks all that lasts for some time.
/// </summary>
public sealed class WrongClockHistoryTests : IDisposable
{
    // Hours by which the clock may be wrong: two systems on one machine, a wrong date, an empty battery.
    private static readonly double[] Slips = [7, 24, 7 * 24, 20 * 24, 365 * 24, -7, -24, -6 * 24, -15 * 24, -365 * 24, -365 * 24 * 11];

    private static readonly DateTime Start = new(2026, 5, 4, 12, 0, 0, DateTimeKind.Utc);

    private readonly Stage stage = new(now: Start);
    private readonly List<string> told = [];
    private Random random = new();
    private DateTime truth;
    private DateTime memberUntil;
    private DateTime noAdsUntil;
    private int summons;
    private int summonsToday;
    private int letters;

    private static EventService Hub => PlayerService.EventService;

    public void Dispose() => stage.Dispose();

    [Theory]
    [MemberData(nameof(HistoryTests.Seeds), MemberType = typeof(HistoryTests))]
    public void Nothing_that_was_done_or_paid_for_is_gone_when_the_clock_is_right(int seed)
    {
        random = new Random(seed);
        Begin();
        for (var step = 0; step < 12; step++)
        {
            var before = truth.Date;
            truth = truth.AddHours(random.Next(1, 12));
            summonsToday = truth.Date == before ? summonsToday : 0;
            Go(0);
            LookAround();
            Check();
            Play();
            for (var slips = random.Next(3); slips > 0; slips--)
            {
                Go(Slips[random.Next(Slips.Length)]);
                LookAround();
            }
        }
    }

    private void Begin()
    {
        stage.Begin("en");
        stage.Wait(PlayerService.InitializeServices());
        Singleton.Of<AdsService>().Initialize();
        (truth, memberUntil, noAdsUntil) = (stage.Now, stage.Now, stage.Now);
        Hub.CheatSeasons(7, EventType.event_angry_giant, EventType.event_login, EventType.event_summon);
        foreach (var time in Hub.GetEventTimesInActive())
        {
            time.FirstSeason = stage.Now.Date.AddDays(-7 * 600);
        }

        PlayerService.QuestService.CheatMainQuest(60);
        LookAround();
        Hub.EventAngryGiantService.CheatSetTrophy(500);
        PlayerService.BattlePassService.CheatLevelBp(7);
        PlayerService.BattlePassService.OnPurchaseBattlePassPremiumPack("battle_pass");
        letters = PlayerService.MailService.GetMails().Count(static letter => letter.IsQuestMail);
        Buy();
    }

    private void Go(double slip)
    {
        told.Add($"{slip}");
        stage.Now = truth.AddHours(slip);
        if (random.Next(3) == 0)
        {
            told.Add("start anew");
            AnyAction.GoBack(AnyAction.Look());
        }

        stage.Seconds(2);
        if (random.Next(4) == 0 && (slip >= 0 || TimeService.IsClockWrong))
        {
            Buy();
        }
    }

    private void Buy()
    {
        told.Add("buy");
        PlayerService.MembershipService.OnPurchaseMembershipPack();
        Singleton.Of<AdsService>().OnAddNewRemoveAd(7);
        memberUntil = (memberUntil > truth ? memberUntil : truth).AddDays(30);
        noAdsUntil = (noAdsUntil > truth ? noAdsUntil : truth).AddDays(7);
    }

    private static void LookAround()
    {
        Hub.EventAngryGiantService.OnEnterEventCalculate();
        Hub.EventLoginService.CanCheckInLogin();
        PlayerService.BattlePassService.OnEnterBattlePassCalculate();
        PlayerService.DiaryService.FirstInitEvent();
        PlayerService.MailService.GetMails();
    }

    private void Play()
    {
        WorldMessenger.Pub(new GachaMessage(GachaType.pet, 10));
        (summons, summonsToday) = (summons + 10, summonsToday + 10);
    }

    private void Check()
    {
        var garden = Hub.EventSummonService;
        var pass = PlayerService.BattlePassService;
        var quests = pass.GetAllPlayerQuests();
        (string Name, double Expected, double Found)[] all =
        [
            ("trophies", 500, Hub.EventAngryGiantService.Trophy),
            ("level of the pass", 7, pass.GetLevel()),
            ("its premium", 1, pass.IsUnlockPremium() ? 1 : 0),
            ("its quest of the day", Math.Min(summonsToday, 11), quests.First(static quest => quest.QuestId == 3).QuestProgress),
            ("its quest of the week", Math.Min(summons, 100), quests.First(static quest => quest.QuestId == 9).QuestProgress),
            ("daily quest", Math.Min(summonsToday, 22),
                PlayerService.QuestService.DailyQuestService.GetDailyQuests().Find(static quest => quest.QuestId == 3)!.QuestProgress),
            ("page of the diary", (truth.Date - Start.Date).Days, PlayerService.DiaryService.GetDayIndex()),
            ("summons", summons, garden.TotalSummon),
            ("summons of today", summonsToday, garden.NumberSummonInDay),
            ("letters", letters, PlayerService.MailService.GetMails().Count(static letter => letter.IsQuestMail)),
            ("days as a member", (memberUntil - truth).TotalDays, PlayerService.MembershipService.GetTimeRemain().TotalDays),
            ("days without ads", (noAdsUntil - truth).TotalDays, Singleton.Of<AdsService>().GetRemoveAdRemainTime() / 86400.0),
        ];
        var wrong = all.Where(static one => Math.Abs(one.Expected - one.Found) > 0.01)
            .Select(static one => $"{one.Name}: {one.Found} instead of {one.Expected}").ToArray();
        Assert.True(wrong.Length == 0, $"After {string.Join(", ", told)}: {string.Join(", ", wrong)}");
    }
}
