namespace UI;

/// <summary>A picture as high as the node, repeated on both sides as mirror images to fill the window.</summary>
internal sealed class Panorama(string key) : Node
{
    // The images overlap, because there would be a line between their soft edges.
    private const float Overlap = 2;

    /// <summary>Replaces colour ramps in the picture: "sky>leaf" replaces sky by leaf.</summary>
    public string Ramps { get; set; } = "";

    public Sprite? Drawing => Game.Pictures.Get(key, Ramps);

    protected override void Paint(Painter painter)
    {
        if (Drawing is not { } drawing)
        {
            return;
        }

        var scale = Extent.Y / drawing.Box.Height;
        var width = drawing.Box.Width * scale;
        var copyDistance = width - Overlap;
        var copiesPerSide = (int)MathF.Ceiling(((Math.Max(Extent.X, Game.Canvas.VisibleArea.Width) / copyDistance) - 1) / 2);
        for (var i = -copiesPerSide; i <= copiesPerSide; i++)
        {
            var xSign = i % 2 == 0 ? 1 : -1;
            var left = ((Extent.X - (width * xSign)) / 2) + (i * copyDistance);
            painter.Draw(drawing, Matrix3x2.CreateScale(scale * xSign, scale) * Matrix3x2.CreateTranslation(left, 0));
        }
    }
}
