using SkiaSharp;

namespace Engine;

/// <summary>Darkens everything behind it, up to the edges of the window, and blocks touches there.</summary>
public class Backdrop : WindowArea
{
    public Backdrop(float darkness = 0.7f)
    {
        Fill = new SKColor(0x12, 0x0B, 0x26, (byte)MathF.Round(darkness * 255));
        Touchable = true;
    }

    /// <summary>Called when the backdrop is clicked.</summary>
    public Action? Clicked { get; set; }

    protected internal override void TouchUp(Touch touch)
    {
        if (!touch.IsDrag)
        {
            Clicked?.Invoke();
        }
    }
}
