namespace MiniGame;

/// <summary>A card below the board: a tool, how many of it the player has, and a caption.</summary>
public sealed class ToolCard : Box
{
    private const float PictureAlpha = 0.4f;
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

    /// <param name="money">The currency that the tool uses up.</param>
    /// <param name="art">The picture of the tool.</param>
    /// <param name="caption">The text or view below the number.</param>
    public ToolCard(MoneyType money, string art, Node caption)
    {
        tool = new ToggleButtonUI(money, art) { Clicked = () => Clicked?.Invoke() };
        Grow = 1;
        Height = 240;
        Background = "ui/choice_off";
        Children =
        [
            chosen,
            new Picture(art) { Size = ToggleButtonUI.PictureSize, Anchor = Anchor.Top, Alpha = PictureAlpha },
            new Column { Anchor = Anchor.FillBottom, Padding = (10, 0, 10, 20), Align = Anchor.Middle, Children = [countTxt, caption] },
            tool,
        ];
    }

    public Action? Clicked { get; set; }

    public MoneyType Tool => tool.Tool;

    /// <summary>Whether the tool is selected, so that a tap on a cloud uses it.</summary>
    public bool IsChosen
    {
        set => chosen.Active = value;
    }

    /// <summary>Shows how many there are. Without any, the tool is pale and can't be dragged.</summary>
    /// <param name="count">How many.</param>
    /// <param name="text">The text in place of the number, if there is another one.</param>
    public void SetData(int count, string? text = null)
    {
        tool.Alpha = count > 0 ? 1 : 0;
        countTxt.Text = text ?? $"{count}";
    }
}
