using System.Numerics;
using SkiaSharp;

namespace Engine;

// The layout has three steps. The last two run before a frame is drawn, and when code needs a size or position earlier
// (UIRoot.UpdateLayout).
//
// 1. Invalidate. A change that may alter the size of a node marks it and all its ancestors as stale, and clears the
//    sizes that they have measured.
// 2. Measure, from the leaves up. A parent asks each child how large it wants to be in a room. The answer is Width and
//    Height where they are set, and otherwise what MeasureContent returns plus the padding. It is rounded up to whole
//    units and limited by the minimum and maximum. Margins are added by MeasureOuter.
// 3. Arrange, from the root down. A parent gives each child its final position and size, and the child places its own
//    children (ArrangeContent). A child that is neither stale nor resized skips this, so that only the branches that
//    have changed are walked.
//
// A container overrides MeasureContent and ArrangeContent. Node and Box place each child by its Anchor in the whole
// content area. LinearLayout (Row, Column) divides the room among its children, and uses their Grow. Grid has cells of
// equal width. In all of them, a child that Floats is not counted, and is placed by its anchor in the parent's whole
// area. ScrollView gives its content all the room that it wants.
public partial class Node
{
    private float width = float.NaN;
    private float height = float.NaN;
    private float minWidth;
    private float minHeight;
    private float maxWidth = float.PositiveInfinity;
    private float maxHeight = float.PositiveInfinity;
    private float grow;
    private Edges margin;
    private Edges padding;
    private Anchor anchor;
    private Vector2 offset;
    private bool floats;
    private bool isLayoutStale = true;
    private Vector2 origin;

    // Several sizes are kept: a container asks for the preferred size, the smallest one, and the one in its final space.
    private MeasuredSizes measuredSizes = new();

    /// <summary>The width, or NaN to be as wide as the content needs.</summary>
    public float Width
    {
        get => width;
        set => SetLayoutField(ref width, value);
    }

    /// <summary>The height, or NaN to be as high as the content needs.</summary>
    public float Height
    {
        get => height;
        set => SetLayoutField(ref height, value);
    }

    /// <summary>Sets the width and the height to the same value.</summary>
    public float Size
    {
        get => width;
        set => Width = Height = value;
    }

    public float MinWidth
    {
        get => minWidth;
        set => SetLayoutField(ref minWidth, value);
    }

    public float MinHeight
    {
        get => minHeight;
        set => SetLayoutField(ref minHeight, value);
    }

    public float MaxWidth
    {
        get => maxWidth;
        set => SetLayoutField(ref maxWidth, value);
    }

    public float MaxHeight
    {
        get => maxHeight;
        set => SetLayoutField(ref maxHeight, value);
    }

    /// <summary>
    /// The node's weight when a row or column divides its unused length among its children, or 0 to get none.
    /// </summary>
    public float Grow
    {
        get => grow;
        set => SetLayoutField(ref grow, value);
    }

    /// <summary>
    /// Empty space around the node. With negative values, the node extends beyond its place in the parent.
    /// </summary>
    public Edges Margin
    {
        get => margin;
        set => SetLayoutField(ref margin, value);
    }

    /// <summary>Empty space between the node's edges and its content.</summary>
    public Edges Padding
    {
        get => padding;
        set => SetLayoutField(ref padding, value);
    }

    /// <summary>Where the node lies in the space that its parent gives it. If unset, the parent decides.</summary>
    public Anchor Anchor
    {
        get => anchor;
        set => SetLayoutField(ref anchor, value);
    }

    /// <summary>Moves the node away from its position in the layout. Its siblings stay where they are.</summary>
    public Vector2 Offset
    {
        get => offset;
        set => SetLayoutField(ref offset, value);
    }

    /// <summary>Whether the node takes no room, and is placed in its parent by its anchor alone.</summary>
    public bool Floats
    {
        get => floats;
        set => SetLayoutField(ref floats, value);
    }

    /// <summary>The size after the last layout.</summary>
    public Vector2 Extent { get; private set; }

    /// <summary>The area after the last layout, in the parent's space.</summary>
    public SKRect Frame => new(origin.X, origin.Y, origin.X + Extent.X, origin.Y + Extent.Y);

    /// <summary>The node's whole area, in its own space.</summary>
    public SKRect Area => new(0, 0, Extent.X, Extent.Y);

    internal bool IsLayoutStale => isLayoutStale;

    internal Vector2 Origin => origin;

    /// <summary>Whether the node can be made smaller than its content, as a scroll view can.</summary>
    internal virtual bool IsElastic => false;

    // The following three are working values of LinearLayout.

    /// <summary>The size in a row or column, with margins. X is along the line and Y across it.</summary>
    internal Vector2 AllocatedSize { get; set; }

    /// <summary>By how much <see cref="AllocatedSize"/> can shrink.</summary>
    internal float SpareLength { get; set; }

    /// <summary>Whether a minimum or maximum has decided the <see cref="AllocatedSize"/> of a growing node.</summary>
    internal bool IsClamped { get; set; }

    /// <summary>The room for its content, in its own space.</summary>
    protected SKRect ContentArea => new(padding.Left, padding.Top, Extent.X - padding.Right, Extent.Y - padding.Bottom);

    /// <summary>The anchor of children that have none.</summary>
    protected virtual Anchor ChildAnchor => Anchor.Fill;

    /// <summary>Asks for a new layout, because the size that the node needs may have changed.</summary>
    protected internal void Invalidate()
    {
        for (var node = this; node is not null && !(node.isLayoutStale && node.measuredSizes.IsEmpty); node = node.Parent as Node)
        {
            node.isLayoutStale = true;
            node.measuredSizes.Clear();
        }
    }

    /// <summary>Sets a field that the layout depends on, and asks for a new layout if it has changed.</summary>
    protected void SetLayoutField<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Invalidate();
        }
    }

    /// <summary>Returns the size that the content needs in a room. Either side of the room may be infinite.</summary>
    protected virtual Vector2 MeasureContent(Vector2 room)
    {
        var size = Vector2.Zero;
        foreach (var child in ChildNodes)
        {
            if (child is { Active: true, floats: false })
            {
                size = Vector2.Max(size, child.MeasureOuter(room));
            }
        }

        return size;
    }

    /// <summary>Places the content, after this node has got its size.</summary>
    protected virtual void ArrangeContent()
    {
        foreach (var child in ChildNodes)
        {
            if (child.Active)
            {
                child.ArrangeIn(child.floats ? Area : ContentArea, child.anchor.Or(ChildAnchor));
            }
        }
    }

    /// <summary>Returns the size that the node needs in the given room.</summary>
    internal Vector2 Measure(Vector2 room)
    {
        if (measuredSizes.Find(room) is { } known)
        {
            return known;
        }

        Vector2 size = new(width, height);
        if (float.IsNaN(width) || float.IsNaN(height))
        {
            var paddings = new Vector2(padding.Horizontal, padding.Vertical);
            var contentRoom = new Vector2(
                float.IsNaN(width) ? Math.Min(room.X, maxWidth) : width,
                float.IsNaN(height) ? Math.Min(room.Y, maxHeight) : height) - paddings;
            var neededSize = MeasureContent(Vector2.Max(contentRoom, Vector2.Zero)) + paddings;
            size = new Vector2(float.IsNaN(width) ? neededSize.X : width, float.IsNaN(height) ? neededSize.Y : height);
        }

        // Rounded up to whole units, so that what just fits still fits after rounding errors.
        size = Clamp(new Vector2(MathF.Ceiling(size.X - 0.01f), MathF.Ceiling(size.Y - 0.01f)));
        measuredSizes.Add(room, size);
        return size;
    }

    /// <summary>Like <see cref="Measure"/>, but with the node's margins.</summary>
    internal Vector2 MeasureOuter(Vector2 room)
    {
        var margins = new Vector2(margin.Horizontal, margin.Vertical);
        return Measure(Vector2.Max(room - margins, Vector2.Zero)) + margins;
    }

    /// <summary>Sets the node's position in its parent and its size, and places its content if needed.</summary>
    internal virtual void Arrange(Vector2 position, Vector2 size)
    {
        origin = new Vector2(MathF.Round(position.X + offset.X), MathF.Round(position.Y + offset.Y));
        if (isLayoutStale || size != Extent)
        {
            // Reset first, so that changes while the content is placed cause another layout.
            isLayoutStale = false;
            Extent = size;
            ArrangeContent();
            SubtreeArea = FindSubtreeArea();
        }
    }

    /// <summary>Measures the node and places it in a room by an anchor.</summary>
    internal void ArrangeIn(SKRect room, Anchor placement)
    {
        var availableSize = Vector2.Max(
            new Vector2(room.Width - margin.Horizontal, room.Height - margin.Vertical), Vector2.Zero);

        // A floating node may be larger than its room. Others are not, unless their size is set.
        var size = Measure(new Vector2(
            floats && !placement.FillsWidth ? float.PositiveInfinity : availableSize.X,
            floats && !placement.FillsHeight ? float.PositiveInfinity : availableSize.Y));
        if (float.IsNaN(width))
        {
            size.X = placement.FillsWidth ? availableSize.X : floats ? size.X : Math.Min(size.X, availableSize.X);
        }

        if (float.IsNaN(height))
        {
            size.Y = placement.FillsHeight ? availableSize.Y : floats ? size.Y : Math.Min(size.Y, availableSize.Y);
        }

        size = Clamp(size);
        Arrange(new Vector2(
            Anchor.GetStart(room.Left + margin.Left, availableSize.X, size.X, placement.X, placement.PivotX),
            Anchor.GetStart(room.Top + margin.Top, availableSize.Y, size.Y, placement.Y, placement.PivotY)), size);
    }

    internal Vector2 Clamp(Vector2 size) => new(
        Math.Max(minWidth, Math.Min(maxWidth, size.X)), Math.Max(minHeight, Math.Min(maxHeight, size.Y)));
}
