using System.Numerics;

namespace Engine;

/// <summary>A container with columns of equal width. Each row is as high as its highest child.</summary>
public class Grid : Node
{
    private int columns;
    private float cellWidth;
    private float gap;
    private float rowGap = float.NaN;
    private Anchor align = Anchor.Middle;

    /// <summary>The number of columns, or 0 for as many cells of <see cref="CellWidth"/> as fit.</summary>
    public int Columns
    {
        get => columns;
        set => SetLayoutField(ref columns, value);
    }

    /// <summary>The width of a cell, or 0 to divide the whole width.</summary>
    public float CellWidth
    {
        get => cellWidth;
        set => SetLayoutField(ref cellWidth, value);
    }

    /// <summary>The distance between columns, and between rows unless <see cref="RowGap"/> is set.</summary>
    public float Gap
    {
        get => gap;
        set => SetLayoutField(ref gap, value);
    }

    public float RowGap
    {
        get => float.IsNaN(rowGap) ? gap : rowGap;
        set => SetLayoutField(ref rowGap, value);
    }

    /// <summary>Where children lie in their cells, and the columns in a grid that is wider than they need.</summary>
    public Anchor Align
    {
        get => align;
        set => SetLayoutField(ref align, value);
    }

    protected override Anchor ChildAnchor => align;

    /// <summary>Returns how many columns fit into a width, and how wide they are.</summary>
    internal static (int Columns, float CellWidth) Divide(float width, int columns, float cellWidth, float gap, int count)
    {
        if (columns <= 0)
        {
            columns = cellWidth <= 0 ? 1
                : float.IsFinite(width) ? Math.Max((int)((width + gap + 0.5f) / (cellWidth + gap)), 1)
                : Math.Max(count, 1);
        }

        return (columns, cellWidth > 0 ? cellWidth : MathF.Floor((width - (gap * (columns - 1))) / columns));
    }

    protected override Vector2 MeasureContent(Vector2 room) => LayOutRows(room, default, isFinal: false);

    protected override void ArrangeContent()
    {
        var contentArea = ContentArea;
        LayOutRows(new Vector2(contentArea.Width, contentArea.Height), new Vector2(contentArea.Left, contentArea.Top), isFinal: true);
    }

    /// <summary>Divides the children into rows, and returns the size of the whole grid.</summary>
    /// <param name="room">The space for the children.</param>
    /// <param name="corner">The upper left corner of that space, if the children are placed.</param>
    /// <param name="isFinal">Whether the children are placed too.</param>
    private Vector2 LayOutRows(Vector2 room, Vector2 corner, bool isFinal)
    {
        var count = 0;
        var maxChildWidth = 0f;
        foreach (var child in ChildNodes)
        {
            if (child is { Active: true, Floats: false })
            {
                count++;
                maxChildWidth = cellWidth > 0 || float.IsFinite(room.X) ? 0 : Math.Max(maxChildWidth, child.MeasureOuter(room).X);
            }
        }

        var (columnCount, columnWidth) = Divide(room.X, columns, cellWidth > 0 ? cellWidth : maxChildWidth, gap, count);
        var width = (columnCount * (columnWidth + gap)) - gap;
        corner.X += isFinal ? (room.X - width) * align.X : 0;

        var height = 0f;
        for (var first = 0; first < ChildNodes.Count;)
        {
            var end = first;
            var rowHeight = 0f;
            for (var column = 0; end < ChildNodes.Count && column < columnCount; end++)
            {
                if (ChildNodes[end] is { Active: true, Floats: false } child)
                {
                    rowHeight = Math.Max(rowHeight, child.MeasureOuter(new Vector2(columnWidth, room.Y)).Y);
                    column++;
                }
            }

            height += height > 0 && rowHeight > 0 ? RowGap : 0;
            if (isFinal)
            {
                PlaceRow(first, end, corner + new Vector2(0, height), new Vector2(columnWidth, rowHeight));
            }

            height += rowHeight;
            first = end;
        }

        return new Vector2(count > 0 ? width : 0, height);
    }

    private void PlaceRow(int first, int end, Vector2 corner, Vector2 cellSize)
    {
        for (var i = first; i < end; i++)
        {
            var child = ChildNodes[i];
            if (!child.Active)
            {
                continue;
            }

            if (child.Floats)
            {
                child.ArrangeIn(Area, child.Anchor.Or(ChildAnchor));
                continue;
            }

            child.ArrangeIn(SkiaSharp.SKRect.Create(corner.X, corner.Y, cellSize.X, cellSize.Y), child.Anchor.Or(align));
            corner.X += cellSize.X + gap;
        }
    }
}
