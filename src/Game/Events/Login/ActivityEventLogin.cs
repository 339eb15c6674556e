using EventLogin;
using Events;

[assembly: ActivityView<ActivityEventLogin>(ActivityType.activity_event_login)]

namespace EventLogin;

/// <summary>
/// The view of the login event: a calendar with a gift for each day on which the player opens the game, and further
/// gifts for a number of such days.
/// </summary>
public sealed class ActivityEventLogin : Activity
{
    private const float DayWidth = 212;

    private readonly EventLoginService service = PlayerService.EventService.EventLoginService;
    private readonly TimeRemainUI timeRemainUI = new(hasClock: true);
    private readonly MilestoneBar cumulativeRewards;
    private readonly GiftCalendar[] dailyRewards;
    private readonly TabControl weeklyToggle;
    private readonly Label hint = new(TextStyle.Message with { Color = Palette.Secondary })
    {
        Align = TextAlign.Center,
        Wraps = true,
    };

    public ActivityEventLogin()
    {
        cumulativeRewards = new MilestoneBar(
            service.CumulativeRewards, service.IsClaimedCumulative, _ => OnClaimReward(), Text(LocalizeConstant.CALENDAR_DAYS),
            isEvenlySpaced: true);
        dailyRewards = [.. Enumerable.Range(0, service.PageCount).Select(_ => new GiftCalendar(DayWidth, OnClaimReward))];
        weeklyToggle = new TabControl(
            [.. dailyRewards.Select(static (days, page) => new TabPage(Text(LocalizeConstant.WEEK_X, page + 1), days))]);
    }

    public override IReadOnlyList<Sample> Samples =>
    [
        new("first day") { Prepare = static () => SimulateLogins(1) },
        new("day 9") { Prepare = static () => SimulateLogins(9) },
        new("nothing taken") { Prepare = static () => SimulateLogins(12, claimsGifts: false) },
        new("last day") { Prepare = static () => SimulateLogins(14) },
    ];

    protected override Transition EnterTransition => Transition.PopIn;

    protected override Transition ExitTransition => Transition.PopOut;

    public override void Initialize(object[] args)
    {
        WorldMessenger.Sub<NewDayMessage>(ShowSeason).AddTo(this);
        ShowSeason();
    }

    protected override Node Build()
    {
        var panel = new ModalPanel(Text("feature_name_event_login"))
        {
            Hue = Hues.Season,
            Width = 1000,
            Anchor = Anchor.Middle,
            Gap = 26,
            Children =
            [
                new EventHeader(EventType.event_login, timeRemainUI), cumulativeRewards, weeklyToggle, hint,
            ],
            CloseAction = () => Close(),
        };
        return new Box { Children = [new Backdrop { Clicked = () => Close(), IgnoresFirstClicks = true }, panel] };
    }

    private static void SimulateLogins(int days, bool claimsGifts = true)
    {
        var events = PlayerService.EventService;
        events.CheatSeasons(14, EventType.event_login);
        for (var day = 1; day <= days; day++)
        {
            events.EventLoginService.OnCalculateEvent();
            if (claimsGifts && day < days)
            {
                events.EventLoginService.OnClaimReward();
            }

            if (day < days)
            {
                TimeService.AddCheatTime(TimeConstant.SECONDS_OF_ONE_DAY);
                WorldMessenger.Pub(default(NewDayMessage));
            }
        }
    }

    private static void Close(bool playAnimation = true) =>
        UIService.CloseActivityAsync(ActivityType.activity_event_login, playAnimation).Forget();

    private void ShowSeason()
    {
        var time = service.GetEventTime();
        timeRemainUI.SetData(time?.GetRemainTimeInCurrentSeason() ?? TimeSpan.Zero, static () => Close(playAnimation: false),
            showDays: true);
        weeklyToggle.Open(service.GetCurrentPage());
        ShowGifts();
    }

    private void ShowGifts()
    {
        cumulativeRewards.UpdateData(service.LoggedDayNumber);

        // On the last day of a season there is no next gift to announce.
        var isLastDay = service.IsCalendarComplete ||
            !(service.GetEventTime()?.EndTime > TimeService.GetNextDayMidNightOfTime(TimeService.CurrentTime));
        hint.Text = Text(isLastDay ? LocalizeConstant.CALENDAR_FULL : LocalizeConstant.CALENDAR_HINT);
        for (var page = 0; page < dailyRewards.Length; page++)
        {
            dailyRewards[page].SetData(service.GetLoginDailyRewardByPage(page));
        }
    }

    private void OnClaimReward()
    {
        var rewards = service.OnClaimReward();
        ShowGifts();

        // The rewards are shown in an activity: a modal would lie below the calendar.
        UIService.ShowRewards(rewards, checkCondition: true, useActivity: true);
    }
}
