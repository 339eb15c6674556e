using SkiaSharp;

namespace Engine;

/// <summary>Darkens everything behind it, up to the edges of the window, and blocks touches there.</summary>
public class Backdrop : WindowArea
{
    private const double IgnoredSeconds = 0.6;

    private double creationTime;

    public Backdrop(float darkness = 0.7f)
    {
        Fill = new SKColor(0x12, 0x0B, 0x26, (byte)MathF.Round(darkness * 255));
        Touchable = true;
    }

    /// <summary>Called when the backdrop is clicked.</summary>
    public Action? Clicked { get; set; }

    /// <summary>
    /// Whether clicks that begin in the first moment do nothing. For views that can open without a click: the player may
    /// have meant what was visible before.
    /// </summary>
    public bool IgnoresFirstClicks { get; set; }

    /// <summary>Clicks the backdrop with a touch that ended on it, or on a view that passes its clicks on.</summary>
    public void Click(Touch touch)
    {
        if (!IgnoresFirstClicks || touch.StartTime - creationTime >= IgnoredSeconds)
        {
            Clicked?.Invoke();
        }
    }

    protected override void Created() => creationTime = Clock.RealTime;

    protected internal override void TouchUp(Touch touch)
    {
        if (!touch.IsDrag)
        {
            Click(touch);
        }
    }
}
