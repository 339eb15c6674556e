using SkiaSharp;

namespace Engine;

/// <summary>Finds places for rectangles on a sheet, on shelves of like heights.</summary>
internal sealed class ShelfPacker(int width, int height)
{
    private readonly List<Shelf> shelves = [];

    /// <summary>How far down the sheet is in use.</summary>
    public int Bottom { get; private set; }

    public SKPointI? FindRoom(int wide, int high)
    {
        var fitting = -1;
        for (var i = 0; i < shelves.Count; i++)
        {
            var shelf = shelves[i];
            if (high <= shelf.Height && shelf.Right + wide <= width &&
                (fitting < 0 || shelf.Height < shelves[fitting].Height))
            {
                fitting = i;
            }
        }

        // Rather a new shelf than one that is much too high, as long as there is room for it.
        if (wide <= width && Bottom + high <= height && (fitting < 0 || shelves[fitting].Height * 3 > high * 4))
        {
            fitting = shelves.Count;
            var shelfHeight = Math.Min((high + 7) / 8 * 8, height - Bottom);
            shelves.Add(new Shelf(Bottom, shelfHeight, 0));
            Bottom += shelfHeight;
        }

        if (fitting < 0)
        {
            return null;
        }

        var found = shelves[fitting];
        shelves[fitting] = found with { Right = found.Right + wide };
        return new SKPointI(found.Right, found.Top);
    }

    private readonly record struct Shelf(int Top, int Height, int Right);
}
