using SkiaSharp;

namespace Engine;

/// <summary>Finds room for rectangles on a page, and frees it again.</summary>
/// <remarks>
/// The page is divided into shelves: rows as wide as the page, each for rectangles of a similar height. Of the shelves
/// in use that have room for a rectangle, the one with the least height gets it. If there is none, or if it is more
/// than twice as high as needed, a new shelf is split off an empty one. Neighbouring empty shelves are merged again.
/// </remarks>
internal sealed class ShelfPacker
{
    private readonly int width;

    // The shelves from top to bottom, without gaps between them.
    private readonly List<Shelf> shelves = [];

    public ShelfPacker(int width, int height)
    {
        this.width = width;
        shelves.Add(new Shelf(0, height, width));
    }

    /// <summary>
    /// Returns the upper left corner of a free area, which is taken from now on, or null if there is none.
    /// </summary>
    public SKPointI? Allocate(int itemWidth, int itemHeight)
    {
        Shelf? fitting = null;
        Shelf? empty = null;
        foreach (var shelf in shelves)
        {
            if (shelf.Height >= itemHeight && shelf.FindGap(itemWidth) >= 0)
            {
                ref var best = ref shelf.IsEmpty ? ref empty : ref fitting;
                best = best is null || shelf.Height < best.Height ? shelf : best;
            }
        }

        // A new shelf is better than one that is much too high.
        if (empty is not null && (fitting is null || fitting.Height > itemHeight * 2))
        {
            fitting = empty;
            Split(empty, HeightFor(itemHeight));
        }

        return fitting is null ? null : new SKPointI(fitting.AllocateWidth(itemWidth), fitting.Top);
    }

    /// <summary>Frees an area that <see cref="Allocate"/> has returned.</summary>
    public void Free(SKPointI corner, int itemWidth)
    {
        var index = shelves.FindIndex(shelf => shelf.Top == corner.Y);
        shelves[index].FreeRange(corner.X, corner.X + itemWidth);
        MergeWithNext(index);
        MergeWithNext(index - 1);
    }

    // Shelves have few different heights (16, 24, 32, 48 …), so that new rectangles fit where old ones were.
    private static int HeightFor(int itemHeight)
    {
        var height = 16;
        while (height < itemHeight)
        {
            height += height % 3 == 0 ? height / 3 : height / 2;
        }

        return height;
    }

    private void Split(Shelf shelf, int height)
    {
        var remainingHeight = shelf.Height - height;
        if (remainingHeight > 0)
        {
            shelf.Height = height;
            shelves.Insert(shelves.IndexOf(shelf) + 1, new Shelf(shelf.Top + height, remainingHeight, width));
        }
    }

    // Merges a shelf with the next one if both are empty.
    private void MergeWithNext(int index)
    {
        if (index >= 0 && index + 1 < shelves.Count && shelves[index].IsEmpty && shelves[index + 1].IsEmpty)
        {
            shelves[index].Height += shelves[index + 1].Height;
            shelves.RemoveAt(index + 1);
        }
    }

    private sealed class Shelf(int top, int height, int width)
    {
        public int Top => top;

        public int Height { get; set; } = height;

        /// <summary>The free parts of the shelf, from left to right.</summary>
        public List<(int Left, int Right)> Gaps { get; } = [(0, width)];

        public bool IsEmpty => Gaps is [var gap] && gap.Right - gap.Left == width;

        public int FindGap(int itemWidth) => Gaps.FindIndex(gap => gap.Right - gap.Left >= itemWidth);

        public int AllocateWidth(int itemWidth)
        {
            var index = FindGap(itemWidth);
            var (left, right) = Gaps[index];
            if (right - left == itemWidth)
            {
                Gaps.RemoveAt(index);
            }
            else
            {
                Gaps[index] = (left + itemWidth, right);
            }

            return left;
        }

        public void FreeRange(int left, int right)
        {
            var index = Gaps.FindIndex(gap => gap.Left >= right);
            index = index < 0 ? Gaps.Count : index;
            if (index < Gaps.Count && Gaps[index].Left == right)
            {
                right = Gaps[index].Right;
                Gaps.RemoveAt(index);
            }

            if (index > 0 && Gaps[index - 1].Right == left)
            {
                left = Gaps[--index].Left;
                Gaps.RemoveAt(index);
            }

            Gaps.Insert(index, (left, right));
        }
    }
}
