using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A container that scales its content up where there is more height than the content needs.</summary>
public sealed class ScalingBox : Node
{
    // A smaller enlargement would not be noticed, but would blur the letters.
    private const float MinScale = 1.03f;

    private float contentHeight;

    /// <summary>The height that the content needs at its normal size.</summary>
    public required float ContentHeight
    {
        get => contentHeight;
        set => SetLayoutField(ref contentHeight, value);
    }

    /// <summary>The highest factor by which the content is enlarged.</summary>
    public required float MaxScale { get; init; }

    protected override void ArrangeContent()
    {
        var contentArea = ContentArea;
        var scale = Math.Min(contentArea.Height / ContentHeight, MaxScale);
        scale = scale < MinScale ? 1 : scale;
        var room = SKRect.Create(contentArea.Left, contentArea.Top, contentArea.Width / scale, contentArea.Height / scale);
        foreach (var child in ChildNodes)
        {
            if (child.Active)
            {
                child.Pivot = Vector2.Zero;
                child.ExtraScale = scale;
                child.ArrangeIn(room, child.Anchor.Or(Anchor.Fill));
            }
        }
    }
}
