using SkiaSharp;

namespace Engine;

/// <summary>Packs rectangles onto a page, in rows of similar heights (shelves), and frees them again.</summary>
internal sealed class ShelfPacker
{
    private readonly int width;

    // From top to bottom, without room between them.
    private readonly List<Shelf> shelves = [];

    public ShelfPacker(int width, int height)
    {
        this.width = width;
        shelves.Add(new Shelf(0, height, width));
    }

    public SKPointI? Take(int wide, int high)
    {
        Shelf? fitting = null;
        Shelf? empty = null;
        foreach (var shelf in shelves)
        {
            if (shelf.Height >= high && shelf.Find(wide) >= 0)
            {
                ref var best = ref shelf.IsEmpty ? ref empty : ref fitting;
                best = best is null || shelf.Height < best.Height ? shelf : best;
            }
        }

        // Rather a new shelf than one that is much too high, as long as there is room for it.
        if (empty is not null && (fitting is null || fitting.Height > high * 2))
        {
            fitting = empty;
            Split(empty, HeightFor(high));
        }

        return fitting is null ? null : new SKPointI(fitting.Take(wide), fitting.Top);
    }

    /// <summary>Gives back what <see cref="Take"/> gave for this width.</summary>
    public void Return(SKPointI place, int wide)
    {
        var at = shelves.FindIndex(shelf => shelf.Top == place.Y);
        shelves[at].Return(place.X, place.X + wide);
        Join(at);
        Join(at - 1);
    }

    // Shelves have few different heights (16, 24, 32, 48 …), so that new rectangles fit where old ones were.
    private static int HeightFor(int high)
    {
        var height = 16;
        while (height < high)
        {
            height += height % 3 == 0 ? height / 3 : height / 2;
        }

        return height;
    }

    private void Split(Shelf shelf, int height)
    {
        var rest = shelf.Height - height;
        if (rest > 0)
        {
            shelf.Height = height;
            shelves.Insert(shelves.IndexOf(shelf) + 1, new Shelf(shelf.Top + height, rest, width));
        }
    }

    // Merges a shelf with the next one if both are empty.
    private void Join(int at)
    {
        if (at >= 0 && at + 1 < shelves.Count && shelves[at].IsEmpty && shelves[at + 1].IsEmpty)
        {
            shelves[at].Height += shelves[at + 1].Height;
            shelves.RemoveAt(at + 1);
        }
    }

    private sealed class Shelf(int top, int height, int width)
    {
        public int Top => top;

        public int Height { get; set; } = height;

        /// <summary>The free parts of the shelf, from left to right.</summary>
        public List<(int Left, int Right)> Gaps { get; } = [(0, width)];

        public bool IsEmpty => Gaps is [var gap] && gap.Right - gap.Left == width;

        public int Find(int wide) => Gaps.FindIndex(gap => gap.Right - gap.Left >= wide);

        public int Take(int wide)
        {
            var at = Find(wide);
            var (left, right) = Gaps[at];
            if (right - left == wide)
            {
                Gaps.RemoveAt(at);
            }
            else
            {
                Gaps[at] = (left + wide, right);
            }

            return left;
        }

        public void Return(int left, int right)
        {
            var at = Gaps.FindIndex(gap => gap.Left >= right);
            at = at < 0 ? Gaps.Count : at;
            if (at < Gaps.Count && Gaps[at].Left == right)
            {
                right = Gaps[at].Right;
                Gaps.RemoveAt(at);
            }

            if (at > 0 && Gaps[at - 1].Right == left)
            {
                left = Gaps[--at].Left;
                Gaps.RemoveAt(at);
            }

            Gaps.Insert(at, (left, right));
        }
    }
}
