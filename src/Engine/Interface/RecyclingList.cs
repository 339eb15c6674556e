using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A list or grid of any length in a <see cref="ScrollView"/>. Only visible rows have nodes.</summary>
/// <remarks>
/// Whenever the view has moved, ShowRows finds the rows in view. The nodes of items that have left it show those that
/// have come into it. If no <see cref="ItemHeight"/> is set, a row is measured when it first comes into view; until
/// then it counts as high as the first one that was measured. When a row above the view turns out to be higher or
/// lower, the scroll position is corrected by the difference.
/// </remarks>
public abstract class RecyclingList : Node
{
    // The height of rows that is assumed before the first one was measured.
    private const float DefaultRowHeight = 120;

    private readonly List<(int Index, Node Node)> visibleItems = [];
    private readonly Stack<Node> unusedNodes = [];

    // The measured heights of the rows, or NaN.
    private readonly List<float> rowHeights = [];

    // Where each row begins, and the end of the last one.
    private readonly List<float> rowTops = [0];
    private int count;
    private int columns = 1;
    private float itemHeight = float.NaN;
    private float gap;
    private float width;
    private float assumedRowHeight = float.NaN;
    private ScrollView? scrollView;
    private bool isShowingRows;

    private protected RecyclingList()
    {
    }

    /// <summary>The number of items. Setting it refreshes all visible ones.</summary>
    public int Count
    {
        get => count;
        set
        {
            count = Math.Max(value, 0);
            Refresh();
        }
    }

    public int Columns
    {
        get => columns;
        set => SetLayoutField(ref columns, Math.Max(value, 1));
    }

    /// <summary>The height of all items, or NaN if they have different heights.</summary>
    public float ItemHeight
    {
        get => itemHeight;
        set => SetLayoutField(ref itemHeight, value);
    }

    /// <summary>The distance between rows and between columns.</summary>
    public float Gap
    {
        get => gap;
        set => SetLayoutField(ref gap, value);
    }

    private bool HasFixedHeight => !float.IsNaN(itemHeight);

    private int RowCount => (count + columns - 1) / columns;

    private float CellWidth => (width - (gap * (columns - 1))) / columns;

    /// <summary>Updates the nodes of all visible items, after the data that they show has changed.</summary>
    public void Refresh()
    {
        foreach (var (_, node) in visibleItems)
        {
            unusedNodes.Push(node);
        }

        visibleItems.Clear();
        Invalidate();
    }

    /// <summary>Scrolls an item to the middle of the view.</summary>
    public void ScrollTo(int index, float seconds = 0.3f)
    {
        Game.Interface.UpdateLayout();
        if (index >= 0 && index < count && scrollView is { } view)
        {
            view.ScrollTo(new Vector2(view.ScrollPosition.X, AreaOf(index).MidY + OffsetIn(view) - (view.Extent.Y / 2)), seconds);
        }
    }

    internal void ShowRows()
    {
        if (isShowingRows)
        {
            return;
        }

        isShowingRows = true;
        var top = scrollView is null ? 0 : scrollView.ScrollPosition.Y - OffsetIn(scrollView) - Padding.Top;
        var bottom = scrollView is null ? float.PositiveInfinity : top + scrollView.Extent.Y;
        var firstIndex = Math.Clamp(RowAt(top), 0, RowCount);
        var endIndex = firstIndex;
        while (endIndex < RowCount && TopOf(endIndex) < bottom)
        {
            endIndex++;
        }

        (firstIndex, endIndex) = (firstIndex * columns, Math.Min(endIndex * columns, count));
        for (var i = visibleItems.Count - 1; i >= 0; i--)
        {
            if (visibleItems[i].Index < firstIndex || visibleItems[i].Index >= endIndex)
            {
                unusedNodes.Push(visibleItems[i].Node);
                visibleItems.RemoveAt(i);
            }
        }

        for (var index = firstIndex; index < endIndex; index++)
        {
            if (FindShown(index) is null)
            {
                ShowItem(index, top);
            }
        }

        foreach (var node in unusedNodes)
        {
            node.Active = false;
        }

        isShowingRows = false;
    }

    /// <summary>Creates a node that can show an item.</summary>
    private protected abstract Node CreateNode();

    /// <summary>Lets a node show an item.</summary>
    private protected abstract void Show(Node node, int index);

    private protected Node? FindShown(int index)
    {
        foreach (var (itemIndex, node) in visibleItems)
        {
            if (itemIndex == index)
            {
                return node;
            }
        }

        return null;
    }

    protected override Vector2 MeasureContent(Vector2 room)
    {
        if (width != room.X)
        {
            width = room.X;
            rowHeights.Clear();
        }

        if (!HasFixedHeight)
        {
            // Visible items may have changed their height since they were measured.
            AddUnknownHeights();
            foreach (var (index, node) in visibleItems)
            {
                MeasureRow(index, node);
            }

            UpdateTops();
        }

        return new Vector2(width, Math.Max(TopOf(RowCount) - gap, 0));
    }

    protected override void ArrangeContent()
    {
        scrollView = FindUp<ScrollView>();
        scrollView?.AddList(this);
        MeasureContent(new Vector2(ContentArea.Width, float.PositiveInfinity));
        ShowRows();
        foreach (var (index, node) in visibleItems)
        {
            node.ArrangeIn(AreaOf(index), node.Anchor.Or(Anchor.Fill));
        }
    }

    private void ShowItem(int index, float top)
    {
        var node = unusedNodes.Count > 0 ? unusedNodes.Pop() : Add(CreateNode());
        visibleItems.Add((index, node));
        try
        {
            Show(node, index);
        }
        catch (Exception error)
        {
            // If one row fails, the others are shown all the same.
            Log.ErrorOnce($"A row of {GetType().Name} cannot be shown", error);
        }

        node.Active = true;
        Invalidate();
        if (HasFixedHeight)
        {
            return;
        }

        var row = index / columns;
        var previousEnd = TopOf(row + 1);
        MeasureRow(index, node);
        UpdateTops();
        if (previousEnd <= top + 1 || TopOf(row) < top)
        {
            // The row is above the view. If its height differs from what was assumed, the view scrolls by the
            // difference, so that what is visible stays in place.
            scrollView?.Shift(TopOf(row + 1) - previousEnd);
        }
    }

    /// <summary>Returns how far below the upper end of a scroll view's content the list begins.</summary>
    private float OffsetIn(ScrollView view)
    {
        var distance = 0f;
        for (Node node = this; node != view; node = (Node)node.Parent!)
        {
            distance += node.Origin.Y;
        }

        return distance;
    }

    private SKRect AreaOf(int index)
    {
        var row = index / columns;
        return SKRect.Create(Padding.Left + (index % columns * (CellWidth + gap)), Padding.Top + TopOf(row), CellWidth,
            TopOf(row + 1) - TopOf(row) - gap);
    }

    private float TopOf(int row) => HasFixedHeight ? row * (itemHeight + gap) : rowTops[Math.Min(row, rowTops.Count - 1)];

    private int RowAt(float y)
    {
        if (HasFixedHeight)
        {
            return (int)MathF.Floor(y / (itemHeight + gap));
        }

        var index = rowTops.BinarySearch(y);
        return index >= 0 ? index : ~index - 1;
    }

    private void MeasureRow(int index, Node node)
    {
        var row = index / columns;
        var height = node.MeasureOuter(new Vector2(CellWidth, float.PositiveInfinity)).Y;
        assumedRowHeight = float.IsNaN(assumedRowHeight) ? height : assumedRowHeight;
        rowHeights[row] = columns == 1 || float.IsNaN(rowHeights[row]) ? height : Math.Max(rowHeights[row], height);
    }

    private void AddUnknownHeights()
    {
        while (rowHeights.Count < RowCount)
        {
            rowHeights.Add(float.NaN);
        }
    }

    /// <summary>Computes where each row begins.</summary>
    private void UpdateTops()
    {
        rowTops.Clear();
        var top = 0f;
        for (var row = 0; row < RowCount; row++)
        {
            rowTops.Add(top);
            top += gap + (!float.IsNaN(rowHeights[row]) ? rowHeights[row]
                : !float.IsNaN(assumedRowHeight) ? assumedRowHeight
                : DefaultRowHeight);
        }

        rowTops.Add(top);
    }
}
