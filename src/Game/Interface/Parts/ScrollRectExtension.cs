namespace Utils;

/// <summary>Methods that move a scroll view.</summary>
public static class ScrollRectExtension
{
    public static void ScrollToTop(this ScrollView scrollRect, float duration) =>
        scrollRect.ScrollTo(new Vector2(scrollRect.Range.X / 2, 0), duration);

    /// <summary>Scrolls to an item of a grid, so that it is not at the edge of the view if that is possible.</summary>
    /// <param name="scrollRect">The view of the grid.</param>
    /// <param name="item">The item. If it is not in the grid, the view scrolls to the top.</param>
    /// <param name="allItems">All items of the grid, in their order.</param>
    /// <param name="columnCount">How many columns it has.</param>
    public static void ScrollTo<T>(this ScrollView scrollRect, T item, IReadOnlyList<T> allItems, int columnCount)
    {
        Game.Current.Interface.UpdateLayout();
        var scrollShare = GetScrollShare(IndexOf(item, allItems), allItems.Count, columnCount);
        scrollRect.ScrollTo(new Vector2(scrollRect.ScrollPosition.X, scrollRect.Range.Y * scrollShare), 0.5f);
    }

    /// <summary>Returns the number of rows that a number of items needs.</summary>
    public static int GetRow(int value, int columnCount) => (value / columnCount) + (value % columnCount > 0 ? 1 : 0);

    /// <summary>
    /// Returns how far to scroll for an item, as a share of the scrollable distance. Two rows less in the upper half,
    /// and two more in the lower, keep it away from the edge.
    /// </summary>
    internal static float GetScrollShare(int index, int count, int columnCount)
    {
        if (count == 0)
        {
            return 0;
        }

        float rows = GetRow(count, columnCount);
        var scrollShare = GetRow(index + 1, columnCount) / rows;
        return scrollShare + (scrollShare < 0.5f ? -2 / rows : 2 / rows);
    }

    private static int IndexOf<T>(T item, IReadOnlyList<T> allItems)
    {
        for (var i = 0; i < allItems.Count; i++)
        {
            if (EqualityComparer<T>.Default.Equals(allItems[i], item))
            {
                return i;
            }
        }

        return -1;
    }
}
