using SkiaSharp;

namespace UI;

/// <summary>Faint light that turns behind what stands in the upper part of a window, and stays within its frame.</summary>
public sealed class PanelLight : Box
{
    /// <param name="height">Twice the way from the window's upper edge to the heart of the light.</param>
    public PanelLight(float height)
    {
        Floats = true;
        Anchor = Anchor.Fill;
        Margin = 14;
        Corner = 30;
        Clips = true;
        Order = -1;
        Children =
        [
            new Rays("ui/beam") { Anchor = Anchor.Top, Size = height, Stretch = 2.2f, Tint = new Tint(new SKColor(0x38FFE7A0)) },
        ];
    }
}
