using ScreenNavigator;

namespace Workbench;

/// <summary>Shows common elements and all widgets of the interface in one view.</summary>
public sealed class ToolkitSample : Box
{
    private static readonly TextStyle Heading = new() { Size = 26, Color = Palette.Muted };

    protected override Node Build() => new Box
    {
        Children =
        [
            new WindowArea { Fill = Palette.WindowBackground },
            new ScrollView
            {
                Content = new Column
                {
                    Padding = (32, 24),
                    Gap = 24,
                    Children =
                    [
                        MakeButtons(),
                        MakeBars(),
                        new Row { Gap = 36, Height = 320, Align = Anchor.FillLeft, Children = [MakeFields(), MakeList()] },
                        .. Widgets.Samples.OrderBy(static widget => widget.Key).Select(static widget => new Column
                        {
                            Gap = 10,
                            Children = [new Label(widget.Key, Heading), widget.Value()],
                        }),
                    ],
                },
            },
        ],
    };

    private static Grid MakeButtons() => new()
    {
        Columns = 3,
        Gap = 16,
        RowGap = 16,
        Align = Anchor.FillWidth,
        Children =
        [
            .. new[] { ButtonStyle.Green, ButtonStyle.Blue, ButtonStyle.Gold, ButtonStyle.Violet, ButtonStyle.Red }
                .Select(static style => new Button(style, $"{style}") { Height = 92 }),
            new Button(ButtonStyle.Green, "Locked") { Height = 92, Interactable = false },
        ],
    };

    private static Grid MakeBars() => new()
    {
        Columns = 2,
        Gap = 28,
        RowGap = 16,
        Align = Anchor.FillWidth,
        Children =
        [
            .. new[] { BarStyle.Gold, BarStyle.Red, BarStyle.Blue, BarStyle.Green }
                .Select(static (style, i) => new ProgressBar(style) { Height = 36, Value = (i + 1) / 4f }),
        ],
    };

    private static Column MakeFields() => new()
    {
        Width = 620,
        Gap = 20,
        Children =
        [
            new TextInput { Hint = "What is your name?", MaxLength = 16 },
            new Slider { Value = 0.4f },
            new Row { Gap = 20, Children = [new Toggle(true), new Toggle()] },
            new Label("While <color=#FFD35A>Ember Hail</color> is in use, every 8 s a spark jumps to three enemies.")
            {
                Wraps = true,
                Links = [new Link(21, 10, Palette.Gold)],
            },
        ],
    };

    private static ScrollView MakeList() => new()
    {
        Grow = 1,
        Fill = Palette.Inset,
        CornerRadius = 24,
        Padding = 14,
        Content = new RecyclingList<Row>(
            static () => new Row
            {
                Height = 64,
                Fill = Palette.Row,
                CornerRadius = 16,
                Padding = (20, 0),
                Children = [new Label(TextStyle.Strong) { Grow = 1 }, new NumberLabel()],
            },
            static (row, index) =>
            {
                row.Find<Label>()!.Text = $"Rank {index + 1}";
                row.Find<NumberLabel>()!.Set(5000 - index);
            })
        {
            ItemHeight = 64,
            Gap = 10,
            Count = 5000,
        },
    };
}
