using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Shows its content larger than that is laid out, where it has more height than the content needs.</summary>
public sealed class Enlarged : Node
{
    // Below that nobody sees a difference, but letters lose their edges.
    private const float Least = 1.03f;

    private float needed;

    /// <summary>The height in which the content is as large as it is laid out.</summary>
    public required float Needed
    {
        get => needed;
        set => Change(ref needed, value);
    }

    /// <summary>How many times larger it becomes at most.</summary>
    public required float Most { get; init; }

    protected override void ArrangeContent()
    {
        var inside = Inside;
        var size = Math.Min(inside.Height / Needed, Most);
        size = size < Least ? 1 : size;
        var room = SKRect.Create(inside.Left, inside.Top, inside.Width / size, inside.Height / size);
        foreach (var child in Own)
        {
            if (child.Active)
            {
                child.Pivot = Vector2.Zero;
                child.Zoom = size;
                child.ArrangeIn(room, child.Anchor.Or(Anchor.Fill));
            }
        }
    }
}
