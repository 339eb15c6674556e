using SkiaSharp;

namespace UI;

/// <summary>Faint rays that turn behind the content of a panel, in its upper part. Clipped at its frame.</summary>
public sealed class PanelLight : Box
{
    /// <param name="height">Twice the distance from the panel's upper edge to the middle of the rays.</param>
    public PanelLight(float height)
    {
        Floats = true;
        Anchor = Anchor.Fill;
        Margin = 14;
        CornerRadius = 30;
        Clips = true;
        Order = -1;
        Children =
        [
            new Rays("ui/beam") { Anchor = Anchor.Top, Size = height, Length = 2.2f, Tint = new Tint(new SKColor(0x38FFE7A0)) },
        ];
    }
}
