using SkiaSharp;

namespace Engine;

/// <summary>
/// The pictures of a figure's pieces in one choice of colours. They are cut when the figure is first drawn.
/// </summary>
internal sealed class FigureSkin
{
    private readonly Sprite[] sprites;

    public FigureSkin(Pictures pictures, Drawing drawing, FigurePiece[] pieces, string ramps)
    {
        sprites = [.. pieces.Select(piece => pictures.Cut(drawing, piece.Name, piece.Elements, ramps))];
        foreach (var (sprite, _) in sprites.Zip(pieces).Where(static pair => pair.Second.Slot is null))
        {
            Bounds = Bounds.IsEmpty ? sprite.Box : SKRect.Union(Bounds, sprite.Box);
        }
    }

    /// <summary>The bounds of all pieces but those that are held in slots.</summary>
    public SKRect Bounds { get; }

    /// <summary>The picture of a piece, in the order of the drawing.</summary>
    public Sprite this[int piece] => sprites[piece];
}
