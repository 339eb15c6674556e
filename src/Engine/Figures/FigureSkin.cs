namespace Engine;

/// <summary>The pictures of a figure's pieces in one choice of colours. They are cut when the figure is first drawn.</summary>
internal sealed class FigureSkin
{
    private readonly Sprite[] sprites;

    public FigureSkin(Pictures pictures, Drawing drawing, FigurePiece[] pieces, string ramps)
    {
        sprites = [.. pieces.Select(piece => pictures.Cut(drawing, piece.Name, piece.Elements, ramps))];
        var own = sprites.Where((_, i) => pieces[i].Slot is null).ToArray();
        Width = own.Length == 0 ? 0 : own.Max(static sprite => sprite.Box.Right) - own.Min(static sprite => sprite.Box.Left);
    }

    /// <summary>The width of everything but what lies in slots.</summary>
    public float Width { get; }

    /// <summary>The picture of a piece, in the order of the drawing.</summary>
    public Sprite this[int piece] => sprites[piece];
}
