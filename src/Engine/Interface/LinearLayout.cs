using System.Numerics;

namespace Engine;

/// <summary>Places its children one after another. The base of <see cref="Row"/> and <see cref="Column"/>.</summary>
/// <remarks>
/// AllocateSizes divides the length of the line among the children:
/// <list type="number">
/// <item>Each child gets the length that it measures.</item>
/// <item>If that is too much, children whose length is not set shrink towards the least that they need: first scroll
/// views, then children that grow, then all others. Children shrink in proportion to what they can spare.</item>
/// <item>If the line is still too short when the children are placed, all those whose length is not set are cut by the
/// same share, even below what they need.</item>
/// <item>Children that grow divide among them what the others leave, by their <see cref="Node.Grow"/> and within their
/// minimum and maximum. What they measured doesn't matter then.</item>
/// </list>
/// Room that is left after this goes between the children (<see cref="SpreadsChildren"/>) or beside them (<see cref="Align"/>).
/// </remarks>
public abstract class LinearLayout : Node
{
    // Children that grow may shrink to this share of the line before the others shrink, even if they need more.
    private const float MinShareOfGrowing = 0.3f;

    private readonly bool isColumn;
    private Anchor align;
    private float gap;
    private bool spreadsChildren;
    private int countInLine;

    private protected LinearLayout(bool isColumn, Anchor align)
    {
        this.isColumn = isColumn;
        this.align = align;
    }

    /// <summary>
    /// Where the children lie along the line if it is longer than they need, and the anchor of children that have none.
    /// </summary>
    public Anchor Align
    {
        get => align;
        set => SetLayoutField(ref align, value);
    }

    /// <summary>The distance between two children.</summary>
    public float Gap
    {
        get => gap;
        set => SetLayoutField(ref gap, value);
    }

    /// <summary>Whether left-over room is divided among the gaps between the children.</summary>
    public bool SpreadsChildren
    {
        get => spreadsChildren;
        set => SetLayoutField(ref spreadsChildren, value);
    }

    protected override Anchor ChildAnchor => align;

    protected override Vector2 MeasureContent(Vector2 room) => ConvertAxes(AllocateSizes(ConvertAxes(room), isFinal: false));

    protected override void ArrangeContent()
    {
        var contentArea = ContentArea;
        var room = ConvertAxes(new Vector2(contentArea.Width, contentArea.Height));
        var unusedLength = room.X - AllocateSizes(room, isFinal: true).X;
        var spreadsNow = spreadsChildren && countInLine > 1 && unusedLength > 0;
        var spacing = gap + (spreadsNow ? unusedLength / (countInLine - 1) : 0);
        var position = ConvertAxes(new Vector2(contentArea.Left, contentArea.Top));
        position.X += spreadsNow ? 0 : unusedLength * (isColumn ? align.Y : align.X);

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

            PlaceChild(child, position, room.Y);
            position.X += child.AllocatedSize.X + spacing;
        }
    }

    /// <summary>
    /// Sets the <see cref="Node.AllocatedSize"/> of each child. Returns the size of all together, along the line and
    /// across it.
    /// </summary>
    private Vector2 AllocateSizes(Vector2 room, bool isFinal)
    {
        countInLine = 0;
        var totalGrow = 0f;
        var excessLength = -room.X;
        foreach (var child in ChildNodes)
        {
            if (IsInLine(child))
            {
                child.AllocatedSize = MeasureChild(child, room);
                excessLength += child.AllocatedSize.X + (countInLine++ > 0 ? gap : 0);
                totalGrow += child.Grow;
            }
        }

        if (float.IsFinite(room.X))
        {
            for (var priority = ShrinkPriority.Elastic; excessLength > 0.5f && priority <= ShrinkPriority.Others; priority++)
            {
                excessLength -= Shrink(priority, excessLength, room);
            }

            if (excessLength > 0.5f && isFinal)
            {
                ShrinkAllEqually(excessLength, room);
            }

            // Children of a column grow only once its height is known. In a row they grow while it is measured, too,
            // because their heights depend on their widths.
            if (totalGrow > 0 && (isFinal || !isColumn))
            {
                ResizeGrowing(totalGrow, room);
            }
        }

        return SumSizes();
    }

    private Vector2 SumSizes()
    {
        var totalSize = new Vector2(gap * Math.Max(countInLine - 1, 0), 0);
        foreach (var child in ChildNodes)
        {
            if (IsInLine(child))
            {
                totalSize = new Vector2(totalSize.X + child.AllocatedSize.X, Math.Max(totalSize.Y, child.AllocatedSize.Y));
            }
        }

        return totalSize;
    }

    /// <summary>Converts (x, y) into (along the line, across it), and back.</summary>
    private protected Vector2 ConvertAxes(Vector2 size) => isColumn ? new Vector2(size.Y, size.X) : size;

    private protected static bool IsInLine(Node child) => child is { Active: true, Floats: false };

    /// <summary>Places a child in the line.</summary>
    /// <param name="child">The child.</param>
    /// <param name="position">Where its room begins, along the line and across it.</param>
    /// <param name="thickness">The length of its room across the line.</param>
    private protected void PlaceChild(Node child, Vector2 position, float thickness)
    {
        var anchor = child.Anchor.Or(align);
        var margins = ConvertAxes(new Vector2(child.Margin.Horizontal, child.Margin.Vertical));
        var size = child.AllocatedSize - margins;
        var availableThickness = thickness - margins.Y;
        if (isColumn ? anchor.FillsWidth && float.IsNaN(child.Width) : anchor.FillsHeight && float.IsNaN(child.Height))
        {
            size.Y = availableThickness;
        }

        var (point, pivot) = isColumn ? (anchor.X, anchor.PivotX) : (anchor.Y, anchor.PivotY);
        position += ConvertAxes(new Vector2(child.Margin.Left, child.Margin.Top));
        position.Y = Anchor.GetStart(position.Y, availableThickness, size.Y, point, pivot);
        child.Arrange(ConvertAxes(position), child.Clamp(ConvertAxes(size)));
    }

    private Vector2 MeasureChild(Node child, Vector2 room) => ConvertAxes(child.MeasureOuter(ConvertAxes(room)));

    /// <summary>
    /// Shrinks the children of a priority until the excess is gone, or none can shrink further. Returns how much shorter
    /// they are together.
    /// </summary>
    private float Shrink(ShrinkPriority priority, float excessLength, Vector2 room)
    {
        var totalSpareLength = 0f;
        foreach (var child in ChildNodes)
        {
            if (IsInLine(child) && HasPriority(child, priority))
            {
                // For example, a long name that grows is cut off before the number beside it shrinks.
                var minLength = MeasureChild(child, room with { X = 0 }).X;
                minLength = priority == ShrinkPriority.Growing ? Math.Min(minLength, room.X * MinShareOfGrowing) : minLength;
                child.SpareLength = Math.Max(child.AllocatedSize.X - minLength, 0);
                totalSpareLength += child.SpareLength;
            }
        }

        if (totalSpareLength <= 0)
        {
            return 0;
        }

        var shrunkShare = Math.Min(excessLength / totalSpareLength, 1);
        var shrunkLength = 0f;
        foreach (var child in ChildNodes)
        {
            if (IsInLine(child) && HasPriority(child, priority) && child.SpareLength > 0)
            {
                var oldLength = child.AllocatedSize.X;
                var newLength = MathF.Floor(oldLength - (child.SpareLength * shrunkShare));
                var size = MeasureChild(child, room with { X = newLength });
                child.AllocatedSize = size with { X = Math.Min(size.X, newLength) };
                shrunkLength += oldLength - child.AllocatedSize.X;
            }
        }

        return shrunkLength;
    }

    /// <summary>Cuts all children whose length is not set by the same share, even below what they need.</summary>
    private void ShrinkAllEqually(float excessLength, Vector2 room)
    {
        var totalLength = 0f;
        foreach (var child in ChildNodes)
        {
            totalLength += IsInLine(child) && CanShrink(child) ? child.AllocatedSize.X : 0;
        }

        foreach (var child in ChildNodes)
        {
            if (IsInLine(child) && CanShrink(child) && child.AllocatedSize.X > 0)
            {
                var length = Math.Max(child.AllocatedSize.X * (1 - (excessLength / totalLength)), 0);
                child.AllocatedSize = new Vector2(length, MeasureChild(child, room with { X = length }).Y);
            }
        }
    }

    private bool CanShrink(Node child) => float.IsNaN(isColumn ? child.Height : child.Width);

    private bool HasPriority(Node child, ShrinkPriority priority) => CanShrink(child) && priority switch
    {
        ShrinkPriority.Elastic => child.IsElastic,
        ShrinkPriority.Growing => child.Grow > 0 && !child.IsElastic,
        _ => child.Grow == 0 && !child.IsElastic,
    };

    /// <summary>Divides the room that the other children leave among those that grow.</summary>
    private void ResizeGrowing(float totalGrow, Vector2 room)
    {
        var unusedLength = room.X - (gap * (countInLine - 1));
        foreach (var child in ChildNodes)
        {
            if (IsInLine(child))
            {
                unusedLength -= child.Grow > 0 ? 0 : child.AllocatedSize.X;
            }
        }

        // Children whose minimum or maximum decides their length come first. The others divide what is left, which may
        // bring more of them to a limit.
        for (var hasClamped = true; hasClamped;)
        {
            hasClamped = false;
            foreach (var child in ChildNodes)
            {
                if (IsInLine(child) && child.Grow > 0 && !child.IsClamped)
                {
                    var length = Math.Max(unusedLength, 0) * child.Grow / totalGrow;
                    var clampedLength = ClampLength(child, length);
                    if (clampedLength != length)
                    {
                        hasClamped = child.IsClamped = true;
                        child.AllocatedSize = new Vector2(clampedLength, 0);
                        unusedLength -= clampedLength;
                        totalGrow -= child.Grow;
                    }
                }
            }
        }

        foreach (var child in ChildNodes)
        {
            if (IsInLine(child) && child.Grow > 0)
            {
                var length = child.AllocatedSize.X;
                if (!child.IsClamped)
                {
                    length = MathF.Round(Math.Max(unusedLength, 0) * child.Grow / totalGrow);
                    unusedLength -= length;
                    totalGrow -= child.Grow;
                }

                child.IsClamped = false;
                child.AllocatedSize = new Vector2(length, MeasureChild(child, room with { X = length }).Y);
            }
        }
    }

    private float ClampLength(Node child, float length)
    {
        var margin = isColumn ? child.Margin.Vertical : child.Margin.Horizontal;
        return margin + (isColumn
            ? Math.Max(child.MinHeight, Math.Min(child.MaxHeight, length - margin))
            : Math.Max(child.MinWidth, Math.Min(child.MaxWidth, length - margin)));
    }

    // The order in which children shrink.
    private enum ShrinkPriority { Elastic, Growing, Others }
}
