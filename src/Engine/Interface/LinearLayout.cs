using System.Numerics;

namespace Engine;

/// <summary>Places its children one after another. The base of <see cref="Row"/> and <see cref="Column"/>.</summary>
/// <remarks>
/// Room that is left over goes to children that grow. When there is too little, children without a size of their own
/// shrink: first scroll views, then those that grow, then all others.
/// </remarks>
public abstract class LinearLayout : Node
{
    /// <summary>Growing children shrink to this share of the line before those that don't grow have to.</summary>
    private const float MinShareOfGrowing = 0.3f;

    private readonly bool isColumn;
    private Anchor align;
    private float gap;
    private bool spread;
    private int count;

    private protected LinearLayout(bool isColumn, Anchor align)
    {
        this.isColumn = isColumn;
        this.align = align;
    }

    /// <summary>Where the children lie if there is more room than they need.</summary>
    public Anchor Align
    {
        get => align;
        set => Change(ref align, value);
    }

    /// <summary>The distance between two children.</summary>
    public float Gap
    {
        get => gap;
        set => Change(ref gap, value);
    }

    /// <summary>Whether left-over room goes between the children.</summary>
    public bool Spread
    {
        get => spread;
        set => Change(ref spread, value);
    }

    protected override Anchor ChildAnchor => align;

    protected override Vector2 MeasureContent(Vector2 room) => ConvertAxes(Resolve(ConvertAxes(room), isFinal: false));

    protected override void ArrangeContent()
    {
        var inside = ContentArea;
        var room = ConvertAxes(new Vector2(inside.Width, inside.Height));
        var rest = room.X - Resolve(room, isFinal: true).X;
        var isSpread = spread && count > 1 && rest > 0;
        var between = gap + (isSpread ? rest / (count - 1) : 0);
        var at = ConvertAxes(new Vector2(inside.Left, inside.Top));
        at.X += isSpread ? 0 : rest * (isColumn ? align.Y : align.X);

        foreach (var child in ChildNodes)
        {
            if (!child.Active)
            {
                continue;
            }

            if (child.Floats)
            {
                child.ArrangeIn(Area, child.Anchor.Or(ChildAnchor));
                continue;
            }

            PlaceChild(child, at, room.Y);
            at.X += child.AllocatedSize.X + between;
        }
    }

    /// <summary>Gives each child its share of the room. Returns what all take, along the line and across.</summary>
    private Vector2 Resolve(Vector2 room, bool isFinal)
    {
        count = 0;
        var growth = 0f;
        var over = -room.X;
        foreach (var child in ChildNodes)
        {
            if (IsInLine(child))
            {
                child.AllocatedSize = Ask(child, room);
                over += child.AllocatedSize.X + (count++ > 0 ? gap : 0);
                growth += child.Grow;
            }
        }

        if (float.IsFinite(room.X))
        {
            for (var priority = ShrinkPriority.Elastic; over > 0.5f && priority <= ShrinkPriority.All; priority++)
            {
                over -= Shrink(priority, over, room);
            }

            if (over > 0.5f && isFinal)
            {
                Squeeze(over, room);
            }

            // Children of a column grow only once its height is known. In a row they grow while it is measured, too,
            // because their heights depend on their widths.
            if (growth > 0 && (isFinal || !isColumn))
            {
                ShareOut(growth, room);
            }
        }

        return Total();
    }

    private Vector2 Total()
    {
        var total = new Vector2(gap * Math.Max(count - 1, 0), 0);
        foreach (var child in ChildNodes)
        {
            if (IsInLine(child))
            {
                total = new Vector2(total.X + child.AllocatedSize.X, Math.Max(total.Y, child.AllocatedSize.Y));
            }
        }

        return total;
    }

    /// <summary>Converts (x, y) into (along the line, across it), and back.</summary>
    private protected Vector2 ConvertAxes(Vector2 size) => isColumn ? new Vector2(size.Y, size.X) : size;

    private protected static bool IsInLine(Node child) => child is { Active: true, Floats: false };

    private protected void PlaceChild(Node child, Vector2 at, float across)
    {
        var anchor = child.Anchor.Or(align);
        var margins = ConvertAxes(new Vector2(child.Margin.Across, child.Margin.Down));
        var before = ConvertAxes(new Vector2(child.Margin.Left, child.Margin.Top));
        var size = child.AllocatedSize - margins;
        var free = across - margins.Y;
        if (isColumn ? anchor.FillsWidth && float.IsNaN(child.Width) : anchor.FillsHeight && float.IsNaN(child.Height))
        {
            size.Y = free;
        }

        var (share, own) = isColumn ? (anchor.X, anchor.PivotX) : (anchor.Y, anchor.PivotY);
        at += before;
        at.Y = Anchor.Place(at.Y, free, size.Y, share, own);
        child.Arrange(ConvertAxes(at), child.Clamp(ConvertAxes(size)));
    }

    private Vector2 Ask(Node child, Vector2 room) => ConvertAxes(child.MeasureOuter(ConvertAxes(room)));

    /// <summary>Shrinks the children whose turn it is, each by what it can spare. Returns how much it saved.</summary>
    private float Shrink(ShrinkPriority priority, float over, Vector2 room)
    {
        var spare = 0f;
        foreach (var child in ChildNodes)
        {
            if (IsInLine(child) && HasPriority(child, priority))
            {
                // For example, a long name that grows is cut off before the number beside it shrinks.
                var least = Ask(child, room with { X = 0 }).X;
                least = priority == ShrinkPriority.Growing ? Math.Min(least, room.X * MinShareOfGrowing) : least;
                child.Spare = Math.Max(child.AllocatedSize.X - least, 0);
                spare += child.Spare;
            }
        }

        if (spare <= 0)
        {
            return 0;
        }

        var part = Math.Min(over / spare, 1);
        var given = 0f;
        foreach (var child in ChildNodes)
        {
            if (IsInLine(child) && HasPriority(child, priority) && child.Spare > 0)
            {
                var before = child.AllocatedSize.X;
                var goal = MathF.Floor(before - (child.Spare * part));
                var share = Ask(child, room with { X = goal });
                child.AllocatedSize = share with { X = Math.Min(share.X, goal) };
                given += before - child.AllocatedSize.X;
            }
        }

        return given;
    }

    /// <summary>Takes what is still too much from all children without a size of their own, needed or not.</summary>
    private void Squeeze(float over, Vector2 room)
    {
        var soft = 0f;
        foreach (var child in ChildNodes)
        {
            soft += IsInLine(child) && IsSoft(child) ? child.AllocatedSize.X : 0;
        }

        foreach (var child in ChildNodes)
        {
            if (IsInLine(child) && IsSoft(child) && child.AllocatedSize.X > 0)
            {
                var share = Math.Max(child.AllocatedSize.X * (1 - (over / soft)), 0);
                child.AllocatedSize = new Vector2(share, Ask(child, room with { X = share }).Y);
            }
        }
    }

    private bool IsSoft(Node child) => float.IsNaN(isColumn ? child.Height : child.Width);

    private bool HasPriority(Node child, ShrinkPriority priority) => IsSoft(child) && priority switch
    {
        ShrinkPriority.Elastic => child.IsElastic,
        ShrinkPriority.Growing => child.Grow > 0 && !child.IsElastic,
        _ => child.Grow == 0 && !child.IsElastic,
    };

    /// <summary>Divides the room that the other children leave among those that grow.</summary>
    private void ShareOut(float growth, Vector2 room)
    {
        var rest = room.X - (gap * (count - 1));
        foreach (var child in ChildNodes)
        {
            if (IsInLine(child))
            {
                rest -= child.Grow > 0 ? 0 : child.AllocatedSize.X;
            }
        }

        // Children that reach a limit are settled first; the others share what is left.
        for (var isBound = true; isBound;)
        {
            isBound = false;
            foreach (var child in ChildNodes)
            {
                if (IsInLine(child) && child.Grow > 0 && !child.IsClamped)
                {
                    var wish = Math.Max(rest, 0) * child.Grow / growth;
                    var limited = Limit(child, wish);
                    if (limited != wish)
                    {
                        isBound = child.IsClamped = true;
                        child.AllocatedSize = new Vector2(limited, 0);
                        rest -= limited;
                        growth -= child.Grow;
                    }
                }
            }
        }

        foreach (var child in ChildNodes)
        {
            if (IsInLine(child) && child.Grow > 0)
            {
                var share = child.AllocatedSize.X;
                if (!child.IsClamped)
                {
                    share = MathF.Round(Math.Max(rest, 0) * child.Grow / growth);
                    rest -= share;
                    growth -= child.Grow;
                }

                child.IsClamped = false;
                child.AllocatedSize = new Vector2(share, Ask(child, room with { X = share }).Y);
            }
        }
    }

    private float Limit(Node child, float share)
    {
        var margin = isColumn ? child.Margin.Down : child.Margin.Across;
        return margin + (isColumn
            ? Math.Max(child.MinHeight, Math.Min(child.MaxHeight, share - margin))
            : Math.Max(child.MinWidth, Math.Min(child.MaxWidth, share - margin)));
    }

    // The order in which children shrink.
    private enum ShrinkPriority { Elastic, Growing, All }
}
