namespace MiniGame;

/// <summary>A tool of the mini game. A click selects it, and it can be dragged onto the board.</summary>
public sealed class ToggleButtonUI : Draggable
{
    /// <summary>The size of the tool's picture while it isn't dragged.</summary>
    public const float PictureSize = 140;

    private const float DraggedScale = 1.5f;

    private readonly Picture picture;

    /// <param name="tool">The currency that the tool uses up.</param>
    /// <param name="art">The picture of the tool.</param>
    public ToggleButtonUI(MoneyType tool, string art)
    {
        picture = new Picture(art) { Size = PictureSize, Anchor = Anchor.Top };
        Tool = tool;
        Anchor = Anchor.Fill;
        Floats = true;
        CanDrag = () => PlayerService.MoneyService.IsHaveEnoughMoney(tool, 1);
        Dragged = position =>
        {
            // The picture is centred at the position of the touch, above the cell at which the tool is aimed.
            MoveCenterTo(position);
            picture.Position = new Vector2(0, (Extent.Y - picture.Extent.Y) / 2);
            picture.Scale = new Vector2(DraggedScale);
        };
        Dropped = _ =>
        {
            picture.Position = Vector2.Zero;
            picture.Scale = Vector2.One;
        };
        Children = [picture];
    }

    public MoneyType Tool { get; }

    /// <summary>Whether the picture is shown. A click selects the tool in any case.</summary>
    public bool ShowsPicture
    {
        set => picture.Alpha = value ? 1 : 0;
    }
}
