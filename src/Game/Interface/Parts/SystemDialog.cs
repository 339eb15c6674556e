namespace UI;

/// <summary>
/// A question from the operating system or the store, and not from the game. Its panel slides in from below. If the
/// player closes the view without an answer, the result is the default value.
/// </summary>
public abstract class SystemDialog<T> : SystemView
{
    private const float SlideTime = 0.25f;

    private readonly Panel panel = new("modal_panel")
    {
        PaletteSwap = Hues.GetPaletteSwap(Hues.App),
        Width = Canvas.Width,
        Anchor = Anchor.Bottom,
        Margin = (0, 0, 0, -40),
        Padding = (ModalPanel.SidePadding, 34, ModalPanel.SidePadding, 84),
        Gap = 28,
    };

    /// <summary>The picture beside the title.</summary>
    protected abstract string Icon { get; }

    protected abstract string Title { get; }

    /// <summary>Opens the view. Returns the player's answer once the view has closed.</summary>
    public static async Task<T?> Ask(ActivityType type, params object[] args)
    {
        var answerSource = new TaskCompletionSource<T?>(TaskCreationOptions.RunContinuationsAsynchronously);
        await UIController.SystemViews.Show(type, args: [.. args, answerSource]);
        var result = await answerSource.Task;
        await UIController.SystemViews.Hide(type);
        return result;
    }

    public override void RequestClose() => Answer(default);

    public override void WillEnter()
    {
        Game.Interface.UpdateLayout();
        panel.Position = new Vector2(0, panel.Extent.Y);
        panel.Animate().MoveTo(Vector2.Zero, SlideTime, Ease.Out);
    }

    protected void Answer(T? answer) => (Args is [.., TaskCompletionSource<T?> source] ? source : null)?.TrySetResult(answer);

    /// <summary>Returns what is shown below the title.</summary>
    protected abstract IReadOnlyList<Node> MakeContent();

    protected override Node Build()
    {
        panel.Add(new Row
        {
            Gap = 22,
            Children =
            [
                new Picture(Icon) { Size = 76 },
                new Label(Title, TextStyle.Title) { Color = Palette.Gold, Grow = 1 },
                new CloseActionButtonUI(RequestClose),
            ],
        });
        foreach (var node in MakeContent())
        {
            panel.Add(node);
        }

        return new Box { Children = [new Backdrop { Clicked = RequestClose }, new WindowArea { Children = [panel] }] };
    }
}
