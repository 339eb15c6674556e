namespace Utils;

/// <summary>Ways to move a scroll view.</summary>
public static class ScrollRectExtension
{
    /// <summary>Moves to the upper end.</summary>
    public static void ScrollToTop(this Scroll scrollRect, float duration) =>
        scrollRect.ScrollTo(new Vector2(scrollRect.Range.X / 2, 0), duration);

    /// <summary>Brings an item of a grid into view, away from the edge where it can be.</summary>
    /// <param name="scrollRect">The view of the grid.</param>
    /// <param name="item">The item; one that is not there leads to the top.</param>
    /// <param name="allItems">What the grid shows, in its order.</param>
    /// <param name="column">How many columns it has.</param>
    public static void ScrollTo<T>(this Scroll scrollRect, T item, IReadOnlyList<T> allItems, int column)
    {
        Game.Current.Interface.Settle();
        var share = GetShare(IndexOf(item, allItems), allItems.Count, column);
        scrollRect.ScrollTo(new Vector2(scrollRect.At.X, scrollRect.Range.Y * share), 0.5f);
    }

    /// <summary>The number of rows that so many items fill.</summary>
    public static int GetRow(int value, int column) => (value / column) + (value % column > 0 ? 1 : 0);

    /// <summary>How far down the range an item is looked for: two rows further up in the upper half, further down in the lower.</summary>
    internal static float GetShare(int index, int count, int column)
    {
        if (count == 0)
        {
            return 0;
        }

        float rows = GetRow(count, column);
        var share = GetRow(index + 1, column) / rows;
        return share + (share < 0.5f ? -2 / rows : 2 / rows);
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
