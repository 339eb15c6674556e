using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Enlarges its content where there is more height than the content needs.</summary>
public sealed class Enlarged : Node
{
    // A smaller enlargement would not be noticed, but would blur the letters.
    private const float MinFactor = 1.03f;

    private float needed;

    /// <summary>The height that the content needs at its normal size.</summary>
    public required float ContentHeight
    {
        get => needed;
        set => Change(ref needed, value);
    }

    /// <summary>The highest factor by which the content is enlarged.</summary>
    public required float MaxScale { get; init; }

    protected override void ArrangeContent()
    {
        var inside = ContentArea;
        var size = Math.Min(inside.Height / ContentHeight, MaxScale);
        size = size < MinFactor ? 1 : size;
        var room = SKRect.Create(inside.Left, inside.Top, inside.Width / size, inside.Height / size);
        foreach (var child in ChildNodes)
        {
            if (child.Active)
            {
                child.Pivot = Vector2.Zero;
                child.ExtraScale = size;
                child.ArrangeIn(room, child.Anchor.Or(Anchor.Fill));
            }
        }
    }
}
