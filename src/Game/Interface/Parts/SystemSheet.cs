namespace UI;

/// <summary>
/// A question that comes from the system and not from the game, on a sheet that slides in from below. Leaving it gives
/// the default answer.
/// </summary>
public abstract class SystemSheet<T> : SystemView
{
    private const float SlideTime = 0.25f;

    private readonly Panel panel = new("modal_panel")
    {
        PaletteSwap = Hues.Swap(Hues.App),
        Width = Canvas.Width,
        Anchor = Anchor.Bottom,
        Margin = (0, 0, 0, -40),
        Padding = (ModalPanel.SidePadding, 34, ModalPanel.SidePadding, 84),
        Gap = 28,
    };

    /// <summary>The picture beside the title.</summary>
    protected abstract string Icon { get; }

    protected abstract string Title { get; }

    /// <summary>Opens the sheet. Returns the player's answer once it has closed.</summary>
    public static async Task<T?> Ask(ActivityType type, params object[] args)
    {
        var answer = new TaskCompletionSource<T?>(TaskCreationOptions.RunContinuationsAsynchronously);
        await UIController.SystemViews.Show(type, args: [.. args, answer]);
        var given = await answer.Task;
        await UIController.SystemViews.Hide(type);
        return given;
    }

    public override void Leave() => Answer(default);

    public override void WillEnter()
    {
        Game.Interface.UpdateLayout();
        panel.Position = new Vector2(0, panel.Extent.Y);
        panel.Animate().SlideTo(Vector2.Zero, SlideTime, Ease.Out);
    }

    protected void Answer(T? answer) => (Args is [.., TaskCompletionSource<T?> waiting] ? waiting : null)?.TrySetResult(answer);

    /// <summary>Returns what is shown below the title.</summary>
    protected abstract IReadOnlyList<Node> Content();

    protected override Node Build()
    {
        panel.Add(new Row
        {
            Gap = 22,
            Children =
            [
                new Picture(Icon) { Size = 76 },
                new Label(Title, TextStyle.Title) { Color = Palette.Gold, Grow = 1 },
                new CloseActionButtonUI(Leave),
            ],
        });
        foreach (var node in Content())
        {
            panel.Add(node);
        }

        return new Box { Children = [new Backdrop { Clicked = Leave }, new WindowArea { Children = [panel] }] };
    }
}
