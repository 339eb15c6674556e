using Player;
using SevenDayLogin;

[assembly: ActivityView<ActivitySevenDayLogin>(ActivityType.activity_seven_day_login)]

namespace SevenDayLogin;

/// <summary>The calendar with the seven gifts, the last of which is a hero. Closing it claims today's gift.</summary>
public sealed class ActivitySevenDayLogin : Activity
{
    private const float DayWidth = 262;

    private readonly HeroBanner banner = new();
    private readonly Label heroName = new(TextStyle.Title with { Size = 52 });
    private readonly Label heroHintTxt = new(TextStyle.Strong) { Wraps = true, MaxWidth = 290 };
    private readonly Label dayTxt = new(TextStyle.Strong with { Size = 36, Color = Palette.Gold });
    private readonly Picture claimedMark = new("icon_menu/check") { Size = 96, Anchor = Anchor.BottomRight, Margin = (0, 0, 20, 20) };
    private readonly Label hint = new(TextStyle.Message with { Color = Palette.Secondary }) { Align = TextAlign.Center, Wraps = true };
    private readonly BaseButtonUI claimBtn;
    private readonly GiftCalendar calendar;
    private bool isClosing;

    public ActivitySevenDayLogin()
    {
        calendar = new GiftCalendar(DayWidth, CheckIn);
        claimBtn = new BaseButtonUI(ButtonStyle.Green, Text(LocalizeConstant.CLAIM))
        {
            Width = 300,
            Height = 108,
            Anchor = Anchor.BottomRight,
            Margin = (0, 0, 22, 22),
            Clicked = CheckIn,
        };
    }

    public override IReadOnlyList<Sample> Samples =>
    [
        new("day 1") { Prepare = static () => PrepareSample(1) },
        new("day 3") { Prepare = static () => PrepareSample(3) },
        new("day 7") { Prepare = static () => PrepareSample(7) },
        new("after the last") { Prepare = static () => PrepareSample(8) },
    ];

    protected override Transition EnterTransition => Transition.PopIn;

    protected override Transition ExitTransition => Transition.PopOut;

    private static SevenDayLoginService Service => PlayerService.SevenDayLoginService;

    public override void Initialize(object[] args)
    {
        WorldMessenger.Sub<NewDayMessage>(ShowDays).AddTo(this);
        ShowDays();
    }

    protected override Node Build()
    {
        var panel = new ModalPanel(Text("feature_name_event_7days_login"))
        {
            Hue = Hues.Season,
            Anchor = Anchor.Middle,
            Padding = (ModalPanel.SidePadding, 88, ModalPanel.SidePadding, 44),
            Gap = 34,
            Children =
            [
                new Box
                {
                    Height = 440,
                    Children =
                    [
                        banner,
                        new Box
                        {
                            Anchor = Anchor.TopRight,
                            Margin = 24,
                            Height = 70,
                            Padding = (34, 0),
                            Fill = Palette.Ink,
                            CornerRadius = 35,
                            Children = [dayTxt],
                        },
                        new Column
                        {
                            Anchor = Anchor.BottomLeft,
                            Margin = (32, 0, 0, 26),
                            Children = [heroName, heroHintTxt],
                        },
                        claimedMark, claimBtn,
                    ],
                },
                calendar, hint,
            ],
            CloseAction = Close,
        };
        return new Box { Children = [new Backdrop { Clicked = Close, IgnoresFirstClicks = true }, panel] };
    }

    private static void PrepareSample(int day)
    {
        PlayerService.QuestService.CheatMainQuest(SevenDayLoginConstant.MAIN_QUEST_ID_CONDITION);
        for (; day > 1; day--)
        {
            Service.CheckIn();
            TimeService.AddCheatTime(TimeConstant.SECONDS_OF_ONE_DAY);
            WorldMessenger.Pub(default(NewDayMessage));
        }
    }

    private void ShowDays()
    {
        var days = Service.GetDays();
        var lastDay = days[^1];
        calendar.SetData([.. days.SkipLast(1)]);
        banner.ShowHeroBanner(lastDay.Reward.ResourceId);
        heroName.Text = LocalizeService.GetLocalizeResourceName(lastDay.Reward.ResourceType, lastDay.Reward.ResourceId);
        heroHintTxt.Text = lastDay.State != GiftState.Claimed && PlayerService.HeroService.IsHeroOwned(lastDay.Reward.ResourceId)
            ? HeroService.GetDuplicateHeroText()
            : Text(LocalizeConstant.HERO_MOVES_IN);
        dayTxt.Text = Text(LocalizeConstant.DAY_X, lastDay.Day);
        claimBtn.Active = lastDay.State == GiftState.Claimable;
        claimedMark.Active = lastDay.State == GiftState.Claimed;
        hint.Text = Text(
            claimedMark.Active ? LocalizeConstant.SEVEN_GIFTS_DONE
            : claimBtn.Active ? LocalizeConstant.SEVEN_GIFTS_LAST
            : LocalizeConstant.SEVEN_GIFTS_NEXT,
            heroName.Text);
    }

    private void CheckIn()
    {
        var rewards = Service.CheckIn();
        ShowDays();
        if (claimedMark.Active)
        {
            banner.Cheer();
        }

        // An activity, as a modal would open below the calendar.
        UIService.ShowRewards(rewards, checkCondition: true, useActivity: true);
    }

    private void Close()
    {
        if (!isClosing)
        {
            isClosing = true;
            CheckIn();
            UIService.CloseActivityAsync(ActivityType.activity_seven_day_login).Forget();
        }
    }
}
