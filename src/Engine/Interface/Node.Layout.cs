using System.Numerics;
using SkiaSharp;

namespace Engine;

// The layout takes two passes: nodes are measured from the leaves up, then placed from the root down. A node keeps its
// measured sizes until something in it changes, so that a new layout only walks the branch that needs it.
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
    private bool isStale = true;
    private Vector2 origin;

    // Several are kept, because a container asks for the preferred size, the smallest one and that in the final room.
    private MeasuredSizes measured = new();

    /// <summary>Its width, or NaN to take what its content needs.</summary>
    public float Width
    {
        get => width;
        set => Change(ref width, value);
    }

    /// <summary>Its height, or NaN to take what its content needs.</summary>
    public float Height
    {
        get => height;
        set => Change(ref height, value);
    }

    /// <summary>Width and height alike.</summary>
    public float Size
    {
        get => width;
        set => Width = Height = value;
    }

    public float MinWidth
    {
        get => minWidth;
        set => Change(ref minWidth, value);
    }

    public float MinHeight
    {
        get => minHeight;
        set => Change(ref minHeight, value);
    }

    public float MaxWidth
    {
        get => maxWidth;
        set => Change(ref maxWidth, value);
    }

    public float MaxHeight
    {
        get => maxHeight;
        set => Change(ref maxHeight, value);
    }

    /// <summary>Its share of the room that is left over in a row or column.</summary>
    public float Grow
    {
        get => grow;
        set => Change(ref grow, value);
    }

    /// <summary>Free room around it. With negative values it reaches beyond its room.</summary>
    public Edges Margin
    {
        get => margin;
        set => Change(ref margin, value);
    }

    /// <summary>Free room between its edges and its content.</summary>
    public Edges Padding
    {
        get => padding;
        set => Change(ref padding, value);
    }

    /// <summary>Where the node lies in its room. If unset, its parent decides.</summary>
    public Anchor Anchor
    {
        get => anchor;
        set => Change(ref anchor, value);
    }

    /// <summary>A shift from the place that the layout gives it. Nothing around it moves.</summary>
    public Vector2 Offset
    {
        get => offset;
        set => Change(ref offset, value);
    }

    /// <summary>Whether it takes no room in its row, column or grid, but lies above that by its anchor alone.</summary>
    public bool Floats
    {
        get => floats;
        set => Change(ref floats, value);
    }

    /// <summary>The size that the last layout gave it.</summary>
    public Vector2 Extent { get; private set; }

    /// <summary>The place that the last layout gave it, in its parent.</summary>
    public SKRect Frame => new(origin.X, origin.Y, origin.X + Extent.X, origin.Y + Extent.Y);

    /// <summary>Its whole area, in its own space.</summary>
    public SKRect Area => new(0, 0, Extent.X, Extent.Y);

    internal bool IsStale => isStale;

    internal Vector2 Origin => origin;

    /// <summary>Whether it can be made smaller than its content, as a scroll view can.</summary>
    internal virtual bool IsElastic => false;

    /// <summary>The room that its row or column gives it, margins included: along the line, and across it.</summary>
    internal Vector2 AllocatedSize { get; set; }

    /// <summary>How much of its <see cref="AllocatedSize"/> it does not need.</summary>
    internal float Spare { get; set; }

    /// <summary>Whether its smallest or largest size decides its <see cref="AllocatedSize"/>.</summary>
    internal bool IsClamped { get; set; }

    /// <summary>The room for its content, in its own space.</summary>
    protected SKRect ContentArea => new(padding.Left, padding.Top, Extent.X - padding.Right, Extent.Y - padding.Bottom);

    /// <summary>Where children without an anchor of their own lie.</summary>
    protected virtual Anchor ChildAnchor => Anchor.Fill;

    /// <summary>Asks for a new layout, because the size that the node needs may have changed.</summary>
    protected internal void Invalidate()
    {
        for (var up = this; up is not null && !(up.isStale && up.measured.IsEmpty); up = up.Parent as Node)
        {
            up.isStale = true;
            up.measured.Clear();
        }
    }

    /// <summary>Sets a field that the layout depends on, and asks for a new layout if it has changed.</summary>
    protected void Change<T>(ref T field, T value)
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
        var wish = Vector2.Zero;
        foreach (var child in ChildNodes)
        {
            if (child is { Active: true, floats: false })
            {
                wish = Vector2.Max(wish, child.MeasureOuter(room));
            }
        }

        return wish;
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
        if (measured.Find(room) is { } known)
        {
            return known;
        }

        Vector2 size = new(width, height);
        if (float.IsNaN(width) || float.IsNaN(height))
        {
            var edges = new Vector2(padding.Across, padding.Down);
            var inside = new Vector2(
                float.IsNaN(width) ? Math.Min(room.X, maxWidth) : width,
                float.IsNaN(height) ? Math.Min(room.Y, maxHeight) : height) - edges;
            var wish = MeasureContent(Vector2.Max(inside, Vector2.Zero)) + edges;
            size = new Vector2(float.IsNaN(width) ? wish.X : width, float.IsNaN(height) ? wish.Y : height);
        }

        // Rounded up to whole units, so that what just fits still fits after rounding errors.
        size = Clamp(new Vector2(MathF.Ceiling(size.X - 0.01f), MathF.Ceiling(size.Y - 0.01f)));
        measured.Add(room, size);
        return size;
    }

    /// <summary>Like <see cref="Measure"/>, but with the node's margins.</summary>
    internal Vector2 MeasureOuter(Vector2 room)
    {
        var edges = new Vector2(margin.Across, margin.Down);
        return Measure(Vector2.Max(room - edges, Vector2.Zero)) + edges;
    }

    /// <summary>Gives the node its place in its parent, and its size.</summary>
    internal virtual void Arrange(Vector2 place, Vector2 size)
    {
        origin = new Vector2(MathF.Round(place.X + offset.X), MathF.Round(place.Y + offset.Y));
        if (isStale || size != Extent)
        {
            // Reset first, so that what changes while the content is placed asks for another layout.
            isStale = false;
            Extent = size;
            ArrangeContent();
            SubtreeArea = FindSubtreeArea();
        }
    }

    /// <summary>Measures the node and places it in a room by an anchor.</summary>
    internal void ArrangeIn(SKRect room, Anchor at)
    {
        var inside = Vector2.Max(
            new Vector2(room.Width - margin.Across, room.Height - margin.Down), Vector2.Zero);

        // A floating node may be larger than its room. Others are not, unless their size is set.
        var size = Measure(new Vector2(
            floats && !at.FillsWidth ? float.PositiveInfinity : inside.X,
            floats && !at.FillsHeight ? float.PositiveInfinity : inside.Y));
        if (float.IsNaN(width))
        {
            size.X = at.FillsWidth ? inside.X : floats ? size.X : Math.Min(size.X, inside.X);
        }

        if (float.IsNaN(height))
        {
            size.Y = at.FillsHeight ? inside.Y : floats ? size.Y : Math.Min(size.Y, inside.Y);
        }

        size = Clamp(size);
        Arrange(new Vector2(
            Anchor.Place(room.Left + margin.Left, inside.X, size.X, at.X, at.PivotX),
            Anchor.Place(room.Top + margin.Top, inside.Y, size.Y, at.Y, at.PivotY)), size);
    }

    internal Vector2 Clamp(Vector2 size) => new(
        Math.Max(minWidth, Math.Min(maxWidth, size.X)), Math.Max(minHeight, Math.Min(maxHeight, size.Y)));
}
