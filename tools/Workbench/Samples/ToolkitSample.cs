using SkiaSharp;

namespace Workbench;

/// <summary>Every element of the interface in one view, to be looked at and tried.</summary>
public sealed class ToolkitSample : Box
{
    private static readonly (string Name, SKColor Color)[] Rarities =
    [
        ("none", new(0xFF7C7FA8)), ("common", new(0xFFC69F8B)), ("uncommon", new(0xFF86DE2A)), ("rare", new(0xFF37C1FF)),
        ("epic", new(0xFFAD4BFF)), ("legendary", new(0xFFFFCE2B)), ("mythic", new(0xFFFF3043)), ("exotic", new(0xFF26FBE9)),
    ];

    private static readonly string[] Skills = ["", "102", "101", "105", "104", "107", "103", "110"];

    private static readonly TextStyle Heading = new() { Size = 26, Color = Palette.Muted };

    protected override Node Build() => new Box
    {
        Children =
        [
            new WindowArea { Fill = Palette.Back },
            new Column
            {
                Padding = (32, 24),
                Gap = 14,
                Children =
                [
                    Head("Buttons: normal, locked, too dear"),
                    Buttons(),
                    Prices(),
                    Head("Tabs and badges"),
                    Tabs(),
                    Head("Progress bars"),
                    Bars(),
                    Head("List rows"),
                    StatRow(),
                    QuestRow(),
                    Head("Rarity cards"),
                    Cards(),
                    new Row { Gap = 36, Align = Anchor.TopLeft, Children = [Modal(), Toasts()] },
                    new Row { Gap = 36, Height = 320, Align = Anchor.FillLeft, Children = [Fields(), List()] },
                ],
            },
        ],
    };

    private static Column Fields() => new()
    {
        Width = 620,
        Gap = 20,
        Children =
        [
            new TextInput { Hint = "What is your name?", Limit = 16 },
            new Slider { Value = 0.4f },
            new Row
            {
                Grow = 1,
                Gap = 20,
                Children =
                [
                    new FigureView("heroes/hero_101") { Height = 180 },
                    new FigureView("heroes/hero_105") { Height = 180 },
                    new Label("While <color=#FFD35A>Ember Hail</color> is in use, every 8 s a spark jumps to three enemies.")
                    {
                        Grow = 1,
                        Wraps = true,
                        Links = [new Link(21, 10, Palette.Gold)],
                    },
                ],
            },
        ],
    };

    private static Scroll List() => new()
    {
        Grow = 1,
        Fill = Palette.Well,
        Corner = 24,
        Padding = 14,
        Content = new RecyclingList<Row>(
            static () => new Row
            {
                Height = 64,
                Fill = Palette.Row,
                Corner = 16,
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

    private static Label Head(string text) => new(text, Heading) { Margin = (0, 6, 0, 0) };

    private static Row Buttons() => new()
    {
        Gap = 16,
        Children =
        [
            new Button(ButtonLook.Green, "Enhance") { Grow = 1, Height = 92 },
            new Button(ButtonLook.Blue, "Equip") { Grow = 1, Height = 92 },
            new Button(ButtonLook.Gold, "Claim") { Grow = 1, Height = 92 },
            new Button(ButtonLook.Violet, "Auto") { Grow = 1, Height = 92 },
            new Button(ButtonLook.Red, "Leave") { Grow = 1, Height = 92 },
        ],
    };

    private static Row Prices() => new()
    {
        Gap = 16,
        Children =
        [
            new Button(ButtonLook.Green, "Fuse") { Width = 190, Height = 92, Interactable = false },
            Price("2.1A", ButtonLook.Green, null),
            Price("142A", ButtonLook.Grey, Palette.Lack),
            new Button(ButtonLook.Blue) { Size = 92, Padding = (18, 14, 18, 22), Children = [new Picture("icon_menu/setting")] },
            Close(),
        ],
    };

    private static Button Price(string amount, ButtonLook look, SKColor? color) => new(look)
    {
        Width = 280,
        Height = 92,
        Children = [new Picture("icon_currency/gold") { Size = 50 }, new Label(amount, TextStyle.Button) { Color = color }],
    };

    private static Button Close() => new(ButtonLook.Red)
    {
        Size = 76,
        Padding = (14, 10, 14, 18),
        Children = [new Picture("icon_menu/close")],
    };

    private static Column Tabs() => new()
    {
        Children =
        [
            new Row
            {
                Padding = (24, 0),
                Gap = 8,
                Align = Anchor.BottomLeft,
                Order = 1,
                Margin = (0, 0, 0, -12),
                Children = [Tab("Weapon", true), Tab("Armor", false, Dot()), Tab("Ring", false)],
            },
            new Panel
            {
                Padding = (36, 20),
                Children =
                [
                    new Row
                    {
                        Gap = 20,
                        Children =
                        [
                            new Picture("ui/dot_red"),
                            Badge("New"),
                            Badge("7"),
                            new Picture("icon_menu/ad") { Size = 52 },
                            new Picture("icon_menu/lock") { Size = 54 },
                            new Picture("icon_menu/check") { Size = 48 },
                            new Toggle(true) { Margin = (20, 0, 0, 0) },
                            new Toggle(),
                            new Spacer(),
                            Pill("icon_currency/gem", "3,260"),
                        ],
                    },
                ],
            },
        ],
    };

    private static Box Badge(string text) => new()
    {
        Height = 46,
        MinWidth = 46,
        Padding = 4,
        Fill = Palette.Ink,
        Corner = 23,
        Children =
        [
            new Box
            {
                Padding = (10, 0),
                Fill = Palette.Alert,
                Corner = 19,
                Children = [new Label(text, TextStyle.Strong with { Size = 27 }) { Anchor = Anchor.Middle }],
            },
        ],
    };

    private static Box Tab(string text, bool isOn, params Node[] badges) => new()
    {
        Width = 230,
        Height = isOn ? 88 : 68,
        Margin = (0, 0, 0, isOn ? 0 : 6),
        Background = isOn ? "ui/tab_on" : "ui/tab_off",
        Padding = (20, 0),
        Children =
        [
            new Label(text, isOn ? TextStyle.Strong : TextStyle.Row) { Anchor = Anchor.Middle, Color = isOn ? null : Palette.Muted },
            .. badges,
        ],
    };

    private static Picture Dot() => new("ui/dot_red") { Size = 32, Floats = true, Anchor = Anchor.At(1, 0), Offset = new Vector2(-14, 6) };

    private static Row Pill(string icon, string amount) => new()
    {
        Width = 190,
        Height = 56,
        Background = "ui/pill",
        Padding = (60, 0, 22, 0),
        Align = Anchor.Right,
        Children =
        [
            new Picture(icon) { Size = 66, Floats = true, Anchor = Anchor.Left, Offset = new Vector2(-18, 0) },
            new Label(amount, TextStyle.Strong),
        ],
    };

    private static Grid Bars() => new()
    {
        Columns = 2,
        Gap = 28,
        RowGap = 16,
        Align = Anchor.FillAcross,
        Children =
        [
            Bar(BarLook.Gold, 0.62f, "310/500", 36),
            Bar(BarLook.Red, 0.8f, "80%", 36),
            Bar(BarLook.Blue, 0.3f, "9/30", 30),
            Bar(BarLook.Green, 1, "50/50", 30),
        ],
    };

    private static ProgressBar Bar(BarLook look, float value, string text, float height) => new(look)
    {
        Height = height,
        Value = value,
        Children = text.Length == 0 ? [] : [new Label(text, TextStyle.Strong with { Size = height * 0.68f })],
    };

    private static Row StatRow() => new()
    {
        Height = 107,
        Background = "ui/row",
        Padding = (12, 8, 12, 13),
        Gap = 20,
        Children =
        [
            Well("stat_type/attack"),
            new Column { Grow = 1, Children = [new Label("Attack", TextStyle.Strong), new Label("Lv 128", TextStyle.Soft)] },
            new Label("12.48A", TextStyle.Strong with { Size = 38 }),
            new Button(ButtonLook.Green)
            {
                Width = 262,
                Height = 86,
                Children = [new Picture("icon_currency/gold") { Size = 50 }, new Label("2.1A", TextStyle.Button)],
            },
        ],
    };

    private static Row QuestRow() => new()
    {
        Height = 107,
        Background = "ui/row_highlight",
        Padding = (12, 8, 12, 13),
        Gap = 20,
        Children =
        [
            Well("icon_menu/daily_quest"),
            new Column
            {
                Grow = 1,
                Gap = 2,
                Children = [new Label("Win 3 dungeon runs", TextStyle.Strong), Bar(BarLook.Green, 1, "", 26)],
            },
            new Row { Gap = 4, Children = [new Picture("icon_currency/gem") { Size = 62 }, new Label("50", TextStyle.Strong)] },
            new Button(ButtonLook.Gold, "Claim") { Width = 262, Height = 86, Children = [Dot()] },
        ],
    };

    private static Box Well(string icon) => new()
    {
        Size = 84,
        Background = "ui/well",
        Children = [new Picture(icon) { Size = 70 }],
    };

    private static Grid Cards()
    {
        var grid = new Grid { Columns = 8, Gap = 12 };
        for (var i = 0; i < Rarities.Length; i++)
        {
            grid.Add(new Column
            {
                Gap = 4,
                Children =
                [
                    new Button
                    {
                        Size = 116,
                        Background = "ui/card_" + Rarities[i].Name,
                        Children = [new Picture(i == 0 ? "" : "icon_skill/" + Skills[i]) { Size = 82 }],
                    },
                    new Label(Rarities[i].Name, TextStyle.Small) { Align = TextAlign.Center, Color = Rarities[i].Color },
                ],
            });
        }

        return grid;
    }

    private static Column Modal() => new()
    {
        Width = 620,
        Children =
        [
            Head("Modal frame"),
            new Panel("modal_panel")
            {
                Padding = (40, 76, 40, 32),
                Gap = 40,
                Margin = (0, 44, 0, 0),
                Children =
                [
                    HangingRibbon("Leave dungeon?"),
                    new Label("You keep what you have won.") { Align = TextAlign.Center },
                    new Row
                    {
                        Gap = 28,
                        Children =
                        [
                            new Button(ButtonLook.Blue, "Stay") { Grow = 1, Height = 96 },
                            new Button(ButtonLook.Red, "Leave") { Grow = 1, Height = 96 },
                        ],
                    },
                ],
            },
        ],
    };

    private static Box HangingRibbon(string text)
    {
        var ribbon = Ribbon("violet", text, 470);
        ribbon.Floats = true;
        ribbon.Anchor = Anchor.Top;
        ribbon.Offset = new Vector2(0, -36);
        return ribbon;
    }

    private static Box Ribbon(string color, string text, float width) => new()
    {
        Width = width,
        Height = 94,
        Background = "ui/ribbon_" + color,
        Padding = (76, 0, 76, 18),
        Children = [new Label(text, TextStyle.Button) { Align = TextAlign.Center }],
    };

    private static Column Toasts() => new()
    {
        Grow = 1,
        Gap = 24,
        Children =
        [
            Head("Toasts"),
            new Row
            {
                Height = 76,
                Background = "ui/toast",
                Padding = (22, 0, 32, 0),
                Gap = 10,
                Children = [new Picture("icon_currency/gold") { Size = 52 }, new Label("Not enough gold", TextStyle.Row)],
            },
            new Row
            {
                Height = 84,
                Fill = Palette.Ink.WithAlpha(0xF0),
                Corner = 42,
                Padding = (16, 0, 20, 0),
                Gap = 10,
                Children =
                [
                    new Picture("icon_menu/power") { Size = 66 },
                    new Label("1.84B", TextStyle.Button) { Color = Palette.Gold },
                    new Spacer(),
                    new Label("+2.1A", TextStyle.Row) { Color = Palette.Gain },
                ],
            },
            Ribbon("gold", "Title", 340),
        ],
    };
}
