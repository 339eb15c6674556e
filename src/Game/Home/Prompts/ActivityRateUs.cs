using Platform;
using Prompts;
using Settings;

[assembly: ActivityView<ActivityRateUs>(ActivityType.activity_rate_us)]

namespace Prompts;

/// <summary>
/// Asks for a rating. If the player rates the game or writes to the developers, the game never asks again. If the
/// player only closes the view, it does.
/// </summary>
public sealed class ActivityRateUs : Activity
{
    private readonly StarRow stars = new(120) { Rating = 5 };
    private bool isReviewOpen;

    public override IReadOnlyList<Sample> Samples => [new("plain")];

    protected override Transition EnterTransition => Transition.PopIn;

    protected override Transition ExitTransition => Transition.PopOut;

    protected override Node Build()
    {
        stars.ArrangeInArc(12);
        stars.Clicked = _ => OnClickedRateUsBtn().Forget();
        var panel = new ModalPanel(Text(LocalizeConstant.RATE_TITLE))
        {
            Anchor = Anchor.Middle,
            Padding = (ModalPanel.SidePadding, 64, ModalPanel.SidePadding, ModalPanel.BottomPadding),
            Gap = 26,
            Children =
            [
                new PanelLight(560),
                new FigureView("pets/pet_1") { HasShadow = true, Height = 370, Margin = (0, 50, 0, 0) },
                stars,
                new Label(Text(LocalizeConstant.RATE_DES), TextStyle.Message)
                {
                    Align = TextAlign.Center,
                    Wraps = true,
                    Margin = (20, 8, 20, 8),
                },
                new MainButton(ButtonStyle.Green, Text(LocalizeConstant.RATE_GAME))
                {
                    Anchor = Anchor.Top,
                    Width = 690,
                    MaxWidth = 690,
                    Clicked = () => OnClickedRateUsBtn().Forget(),
                },
                new Row
                {
                    Gap = 24,
                    Children =
                    [
                        new BaseButtonUI(ButtonStyle.Blue, Text(LocalizeConstant.WRITE_TO_US))
                        {
                            Grow = 1,
                            Height = 96,
                            Clicked = OnClickedMaybeLater,
                        },
                        new BaseButtonUI(ButtonStyle.Blue, Text(LocalizeConstant.NOT_NOW)) { Grow = 1, Height = 96, Clicked = Close },
                    ],
                },
            ],
            CloseAction = Close,
        };
        return new Box { Children = [new Backdrop(), panel] };
    }

    private static void Close() => UIService.CloseActivityAsync(ActivityType.activity_rate_us).Forget();

    private static void OnClickedMaybeLater()
    {
        PlayerService.RateUsService.MarkAnswered();
        WebPages.OpenSupportForm();
        Close();
    }

    private async Task OnClickedRateUsBtn()
    {
        if (isReviewOpen)
        {
            return;
        }

        isReviewOpen = true;
        var answer = await PlatformServices.Current.Reviews.Ask();
        isReviewOpen = false;
        if (answer == ReviewAnswer.Sent)
        {
            PlayerService.RateUsService.MarkAnswered();
            Close();
        }

        if (answer != ReviewAnswer.Closed)
        {
            UIService.ShowToastNotification(
                Text(answer == ReviewAnswer.Sent ? LocalizeConstant.RATE_THANKS : LocalizeConstant.RATE_FAILED));
        }
    }
}
