using Ads;
using Events;
using Gacha;
using Game.Tests.Player;
using TimeManager;

namespace Game.Tests.Events;

/// <summary>
/// Simulates several days on which the clock is wrong again and again, and checks everything that lasts for some time.
/// </summary>
public sealed class WrongClockHistoryTests : IDisposable
{
    // The hours by which the clock may be wrong: because of two operating systems on one machine, a wrong date or an
    // empty battery.
    private static readonly double[] ClockErrorHours =
        [7, 24, 7 * 24, 20 * 24, 365 * 24, -7, -24, -6 * 24, -15 * 24, -365 * 24, -365 * 24 * 11];

    private static readonly DateTime StartTime = new(2026, 5, 4, 12, 0, 0, DateTimeKind.Utc);

    private readonly TestHost host = new(now: StartTime);
    private readonly List<string> steps = [];
    private Random random = new();
    private DateTime trueTime;
    private DateTime memberUntil;
    private DateTime noAdsUntil;
    private int summonCount;
    private int summonsToday;
    private int questMailCount;

    private static EventService EventService => PlayerService.EventService;

    public void Dispose() => host.Dispose();

    [Theory]
    [MemberData(nameof(RandomFaultsTests.Seeds), MemberType = typeof(RandomFaultsTests))]
    public void Progress_and_purchases_are_complete_whenever_the_clock_is_right(int seed)
    {
        random = new Random(seed);
        StartGame();
        for (var step = 0; step < 12; step++)
        {
            var previousDay = trueTime.Date;
            trueTime = trueTime.AddHours(random.Next(1, 12));
            summonsToday = trueTime.Date == previousDay ? summonsToday : 0;
            SetClock(0);
            VisitFeatures();
            CheckProgress();
            Summon();
            for (var errorCount = random.Next(3); errorCount > 0; errorCount--)
            {
                SetClock(ClockErrorHours[random.Next(ClockErrorHours.Length)]);
                VisitFeatures();
            }
        }
    }

    private void StartGame()
    {
        host.StartAsNewPlayer("en");
        host.Wait(PlayerService.InitializeServices());
        Singleton.Of<AdsService>().Initialize();
        (trueTime, memberUntil, noAdsUntil) = (host.Now, host.Now, host.Now);
        EventService.CheatSeasons(7, EventType.event_angry_giant, EventType.event_login, EventType.event_summon);
        foreach (var time in EventService.GetEventTimesInActive())
        {
            time.FirstSeason = host.Now.Date.AddDays(-7 * 600);
        }

        PlayerService.QuestService.CheatMainQuest(130);
        VisitFeatures();
        EventService.EventAngryGiantService.CheatSetTrophy(500);
        PlayerService.BattlePassService.CheatLevelBp(7);
        PlayerService.BattlePassService.OnPurchaseBattlePassPremiumPack("battle_pass");
        questMailCount = PlayerService.MailService.GetMails().Count(static letter => letter.IsQuestMail);
        BuyMembershipAndAdRemoval();
    }

    private void SetClock(double errorHours)
    {
        steps.Add($"{errorHours}");
        host.Now = trueTime.AddHours(errorHours);
        if (random.Next(3) == 0)
        {
            steps.Add("restart");
            PlayerAction.Restore(PlayerAction.TakeSnapshot());
        }

        host.RunSeconds(2);
        if (random.Next(4) == 0 && (errorHours >= 0 || TimeService.IsClockWrong))
        {
            BuyMembershipAndAdRemoval();
        }
    }

    private void BuyMembershipAndAdRemoval()
    {
        steps.Add("buy");
        PlayerService.MembershipService.OnPurchaseMembershipPack();
        Singleton.Of<AdsService>().OnAddNewRemoveAd(7);
        memberUntil = (memberUntil > trueTime ? memberUntil : trueTime).AddDays(30);
        noAdsUntil = (noAdsUntil > trueTime ? noAdsUntil : trueTime).AddDays(7);
    }

    private static void VisitFeatures()
    {
        EventService.EventAngryGiantService.OnEnterEventCalculate();
        EventService.EventLoginService.CanCheckInLogin();
        PlayerService.BattlePassService.OnEnterBattlePassCalculate();
        PlayerService.DiaryService.FirstInitEvent();
        PlayerService.MailService.GetMails();
    }

    private void Summon()
    {
        WorldMessenger.Pub(new GachaMessage(GachaType.pet, 10));
        (summonCount, summonsToday) = (summonCount + 10, summonsToday + 10);
    }

    private void CheckProgress()
    {
        var summonEvent = EventService.EventSummonService;
        var battlePass = PlayerService.BattlePassService;
        var quests = battlePass.GetAllPlayerQuests();
        (string Name, double Expected, double Found)[] values =
        [
            ("trophies", 500, EventService.EventAngryGiantService.Trophy),
            ("battle pass level", 7, battlePass.GetLevel()),
            ("battle pass premium", 1, battlePass.IsUnlockPremium() ? 1 : 0),
            ("daily quest of the battle pass", Math.Min(summonsToday, 11), quests.First(static quest => quest.QuestId == 3).QuestProgress),
            ("weekly quest of the battle pass", Math.Min(summonCount, 100), quests.First(static quest => quest.QuestId == 9).QuestProgress),
            ("daily quest", Math.Min(summonsToday, 22),
                PlayerService.QuestService.DailyQuestService.GetDailyQuests().Find(static quest => quest.QuestId == 3)!.QuestProgress),
            ("page of the diary", (trueTime.Date - StartTime.Date).Days, PlayerService.DiaryService.GetDayIndex()),
            ("summons", summonCount, summonEvent.TotalSummon),
            ("summons of today", summonsToday, summonEvent.NumberSummonInDay),
            ("mails", questMailCount, PlayerService.MailService.GetMails().Count(static letter => letter.IsQuestMail)),
            ("days as a member", (memberUntil - trueTime).TotalDays, PlayerService.MembershipService.GetTimeRemain().TotalDays),
            ("days without ads", (noAdsUntil - trueTime).TotalDays, Singleton.Of<AdsService>().GetRemoveAdRemainTime() / 86400.0),
        ];
        var wrongValues = values.Where(static value => Math.Abs(value.Expected - value.Found) > 0.01)
            .Select(static value => $"{value.Name}: {value.Found} instead of {value.Expected}").ToArray();
        Assert.True(wrongValues.Length == 0, $"After {string.Join(", ", steps)}: {string.Join(", ", wrongValues)}");
    }
}
