namespace MiniGame;

/// <summary>The place of a tool below the board: the tool itself, how many there are, and what it does.</summary>
public sealed class ToolCard : Box
{
    private const float Pale = 0.4f;
    private const float Ring = 6;

    private readonly Box chosen = new()
    {
        Anchor = Anchor.Fill,
        Margin = -Ring,
        Padding = Ring,
        Fill = Palette.Gold,
        Corner = 36,
        Active = false,
        Children = [new Node { Background = "ui/choice_on" }],
    };

    private readonly Label countTxt = new(TextStyle.Title with { Size = 38 }) { Align = TextAlign.Center };
    private readonly ToggleButtonUI tool;

    /// <param name="money">What is used up by the tool.</param>
    /// <param name="art">Its picture.</param>
    /// <param name="caption">What stands below.</param>
    public ToolCard(MoneyType money, string art, Node caption)
    {
        tool = new ToggleButtonUI(money, art) { Clicked = () => Clicked?.Invoke() };
        Grow = 1;
        Height = 240;
        Background = "ui/choice_off";
        Children =
        [
            chosen,
            new Picture(art) { Size = ToggleButtonUI.PictureSize, Anchor = Anchor.Top, Alpha = Pale },
            new Column { Anchor = Anchor.FillBottom, Padding = (10, 0, 10, 20), Align = Anchor.Middle, Children = [countTxt, caption] },
            tool,
        ];
    }

    public Action? Clicked { get; set; }

    public MoneyType Tool => tool.Tool;

    /// <summary>Whether a tap on a cloud uses it.</summary>
    public bool IsChosen
    {
        set => chosen.Active = value;
    }

    /// <summary>Shows how many there are. Without any it is pale and stays where it is.</summary>
    /// <param name="count">How many.</param>
    /// <param name="text">How that is written, if not as a mere number.</param>
    public void SetData(int count, string? text = null)
    {
        tool.Alpha = count > 0 ? 1 : 0;
        countTxt.Text = text ?? $"{count}";
    }
}
