namespace MiniGame;

/// <summary>A card below the board: a tool, how many of it the player has, and a caption.</summary>
public sealed class ToolCard : Box
{
    private const float PictureAlpha = 0.4f;
    private const float FrameWidth = 6;

    private readonly Box selectionFrame = new()
    {
        Anchor = Anchor.Fill,
        Margin = -FrameWidth,
        Padding = FrameWidth,
        Fill = Palette.Gold,
        CornerRadius = 36,
        Active = false,
        Children = [new Node { Background = "ui/choice_on" }],
    };

    private readonly Label countTxt = new(TextStyle.Title with { Size = 38 }) { Align = TextAlign.Center };
    private readonly ToggleButtonUI toolButton;

    /// <param name="money">The currency that the tool uses up.</param>
    /// <param name="art">The picture of the tool.</param>
    /// <param name="caption">The view below the number: a text or a countdown.</param>
    public ToolCard(MoneyType money, string art, Node caption)
    {
        toolButton = new ToggleButtonUI(money, art) { Clicked = () => Clicked?.Invoke() };
        Grow = 1;
        Height = 240;
        Background = "ui/choice_off";
        Children =
        [
            selectionFrame,
            new Picture(art) { Size = ToggleButtonUI.PictureSize, Anchor = Anchor.Top, Alpha = PictureAlpha },
            new Column { Anchor = Anchor.FillBottom, Padding = (10, 0, 10, 20), Align = Anchor.Middle, Children = [countTxt, caption] },
            toolButton,
        ];
    }

    public Action? Clicked { get; set; }

    public MoneyType Tool => toolButton.Tool;

    /// <summary>Whether the tool is selected, so that a click on the board uses it.</summary>
    public bool IsChosen
    {
        set => selectionFrame.Active = value;
    }

    /// <summary>Shows how many of the tool the player has. Without any, its picture is pale.</summary>
    /// <param name="count">How many the player has.</param>
    /// <param name="text">A text to show in place of the number, or null.</param>
    public void SetData(int count, string? text = null)
    {
        toolButton.ShowsPicture = count > 0;
        countTxt.Text = text ?? $"{count}";
    }
}
