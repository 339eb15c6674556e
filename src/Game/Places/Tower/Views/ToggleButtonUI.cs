namespace MiniGame;

/// <summary>A tool of the tower: tapped it is chosen, and it can be carried onto the board right away.</summary>
public sealed class ToggleButtonUI : Draggable
{
    /// <summary>The size of its picture at rest.</summary>
    public const float PictureSize = 140;

    private const float Larger = 1.5f;

    /// <param name="tool">What is used up by it.</param>
    /// <param name="art">Its picture.</param>
    public ToggleButtonUI(MoneyType tool, string art)
    {
        var picture = new Picture(art) { Size = PictureSize, Anchor = Anchor.Top };
        Tool = tool;
        Anchor = Anchor.Fill;
        Floats = true;
        CanLift = () => PlayerService.MoneyService.IsHaveEnoughMoney(tool, 1);
        Carried = place =>
        {
            // The finger holds it by its middle, so that it is where it works.
            MoveTo(place);
            picture.Position = new Vector2(0, (Extent.Y - picture.Extent.Y) / 2);
            picture.Scale = new Vector2(Larger);
        };
        Dropped = _ =>
        {
            picture.Position = Vector2.Zero;
            picture.Scale = Vector2.One;
        };
        Children = [picture];
    }

    public MoneyType Tool { get; }
}
