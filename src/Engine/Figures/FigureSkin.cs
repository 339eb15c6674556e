using SkiaSharp;

namespace Engine;

/// <summary>The sprites of a figure's pieces in one choice of colours.</summary>
internal sealed class FigureSkin
{
    private readonly Sprite[] sprites;

    public FigureSkin(Pictures pictures, Drawing drawing, FigurePiece[] pieces, string ramps)
    {
        sprites = [.. pieces.Select(piece => pictures.GetPart(drawing, piece.Name, piece.Elements, ramps))];
        foreach (var (sprite, _) in sprites.Zip(pieces).Where(static pair => pair.Second.Slot is null))
        {
            Bounds = Bounds.IsEmpty ? sprite.Box : SKRect.Union(Bounds, sprite.Box);
        }
    }

    /// <summary>The bounds of all pieces except those in slots.</summary>
    public SKRect Bounds { get; }

    /// <summary>The sprite of a piece, by its index in <see cref="FigureData.Pieces"/>.</summary>
    public Sprite this[int piece] => sprites[piece];
}
