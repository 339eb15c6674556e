/*
 * Shows one explanation at a time and runs a callback after it has closed. The constructor makes
 * the board, and Build then fills it from the TutorialDialogData in Args and puts it over a
 * backdrop. A click on the backdrop goes through OnClickClose to Close, which hides the view and
 * then invokes CloseAction. Enabled plays the opening animation.
 */
using SkiaSharp;
using Tutorial;

[assembly: ActivityView<ActivityTutorialDialog>(ActivityType.activity_tutorial_dialog)]

namespace Tutorial;

/// <summary>A dialog with an explanation, which an owl gives. A click anywhere closes it.</summary>
public sealed class ActivityTutorialDialog : Activity
{
    private const float PopTime = 0.2f;
    private static readonly TextStyle SpeechStyle = TextStyle.Body with { Size = 38, LineHeight = 1.42f };

    private readonly Label contentTxt = new(SpeechStyle) { Wraps = true, Grow = 1, MinFontSize = 28 };
    private readonly Row board;
    /// <summary>
    /// Used when Args hold no dialog data, so that Build and Close need no null check: an empty
    /// text in the middle, without a callback.
    /// </summary>
    private TutorialDialogData data = new("", null, 0, BoardPosition.middle);
    /// <summary>
    /// Set by the first Close and not reset in this class, so one instance runs its callback at
    /// most once.
    /// </summary>
    private bool isClosing;

    public ActivityTutorialDialog() => board = new Row
    {
        Width = 890,
        MinHeight = 410,
        Padding = (28, 28, 36, 28),
        Gap = 30,
        Background = "ui/panel",
        Children =
        [
            new FigureFrame(glowSize: 460)
            {
                Width = 250,
                Height = 350,
                Children =
                [
                    new FigureView(FigureFrame.OwlPicture)
                    {
                        Anchor = Anchor.Bottom,
                        Width = 236,
                        Height = 250,
                        Margin = (0, 0, 0, 40),
                    },
                ],
            },
            new Column
            {
                Grow = 1,
                Anchor = Anchor.Fill,
                Children =
                [
                    contentTxt,
                    new Label(Text(LocalizeConstant.TAP_TO_GO_ON), TextStyle.Secondary) { Align = TextAlign.Right },
                ],
            },
        ],
    };

    public override IReadOnlyList<Sample> Samples =>
    [
        new("middle", new TutorialDialogData(Text("tutorial_x2_speed_dialog_1"), null, 0.55f, BoardPosition.middle)),
        new("top", new TutorialDialogData(Text("tutorial_alchemy_dialog"), null, 0, BoardPosition.top)),
        new("bottom", new TutorialDialogData(Text("tutorial_zodiac_type_effect_dialog"), null, 0.55f, BoardPosition.bottom)),
        new("left", new TutorialDialogData(Text("tutorial_mine_play_dialog"), null, 0.55f, BoardPosition.left)),
    ];

    /// <summary>Whether the dialog's board covers a point of the canvas.</summary>
    public bool Covers(Vector2 position) => board.Area.Contains(new SKPoint(board.FromCanvas(position).X, board.FromCanvas(position).Y));

    /// <summary>Moves the board, so that it does not cover what the text is about.</summary>
    public void SetBoardPosition(BoardPosition position)
    {
        (board.Anchor, board.Margin) = position switch
        {
            BoardPosition.top => (Anchor.Top, (Edges)(0, 45, 0, 0)),
            BoardPosition.bottom => (Anchor.Bottom, (0, 0, 0, 250)),
            BoardPosition.left => (Anchor.Left, (300, 0, 20, 0)),
            _ => (Anchor.Middle, 0),
        };
        // The left position has side margins of 300 and 20, so the board is narrower there: 300 +
        // 760 + 20 = 1080. The width is set in both cases, because an earlier call may have
        // changed it.
        board.Width = position == BoardPosition.left ? 760 : 890;
    }

    /// <summary>
    /// Returns without waiting for the hiding to end, since a click handler can't await the task.
    /// </summary>
    public void OnClickClose() => Close().Forget();

    protected override Node Build()
    {
        // Matches only if Args hold exactly one element and it is a TutorialDialogData. Null,
        // empty or longer Args keep the default.
        data = Args is [TutorialDialogData arguments] ? arguments : data;
        contentTxt.Text = data.Content;
        SetBoardPosition(data.BoardPosition);
        return new Box
        {
            Children = [new Backdrop(data.BackgroundAlpha) { Clicked = OnClickClose, IgnoresFirstClicks = true }, board],
        };
    }

    protected override void Enabled()
    {
        board.Offset = new Vector2(UIController.ToastOffset, 0);
        // Starts at 90 percent on each enabling and grows to full size in 0.2 seconds. Without
        // this reset, a view enabled again would already be at full size and show no pop.
        board.Scale = new Vector2(0.9f);
        board.Animate().ScaleTo(1, PopTime, Ease.Back);
    }

    // Hides the view before the callback runs, because that may open the next dialog.
    private async Task Close()
    {
        if (!isClosing)
        {
            // Must be set before the await. A second click during the hiding would otherwise pass
            // the check and invoke CloseAction twice.
            isClosing = true;
            await UIController.ActivityTutorial.Hide(ActivityType.activity_tutorial_dialog, playAnimation: false);
            // Without a CloseAction, as in the samples, the dialog just closes.
            data.CloseAction?.Invoke();
        }
    }
}
