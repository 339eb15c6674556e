namespace Zodiac;

/// <summary>The drawing of a sign, with a node at the position of each star. Its lines show the progress.</summary>
public sealed class SignPicture : Box
{
    private readonly ZodiacType sign;
    private readonly Figure figure;

    /// <param name="size">Its width and height.</param>
    /// <param name="stars">The nodes to place, in the order of the stars.</param>
    public SignPicture(ZodiacType sign, float size, IEnumerable<Node> stars)
    {
        this.sign = sign;
        Size = size;
        var view = new FigureView($"zodiac_sign/{sign}") { Anchor = Anchor.Fill };
        figure = view.Figure!;
        Add(view);
        foreach (var (i, star) in stars.Index())
        {
            var position = figure.SlotPosition($"star{i + 1}") - new Vector2(figure.Box.Left, figure.Box.Top);
            star.Floats = true;
            star.Anchor = Anchor.At(position.X / figure.Box.Width, position.Y / figure.Box.Height);
            Add(star);
        }
    }

    /// <summary>Updates the lines: dotted while no star is found, golden once each star holds an item.</summary>
    public void LoadLines()
    {
        var service = PlayerService.ZodiacService;
        var stars = service.Config.GetStars(sign).Select(star => service.GetPlayerStar(star.Id)).ToArray();
        var line = Array.TrueForAll(stars, static star => star is { HasItem: true }) ? "line_all"
            : Array.Exists(stars, static star => star is not null) ? "line_some"
            : "line_off";
        foreach (var lineSlot in new[] { "line_off", "line_some", "line_all" })
        {
            figure.Hide(lineSlot, lineSlot != line);
        }
    }
}
