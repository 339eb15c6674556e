using System.Diagnostics;
using SkiaSharp;

namespace Engine;

/// <summary>Holds the baked pictures of the target they are drawn on, and lets go of those that nobody looks at.</summary>
internal sealed class Sheets(Bakery bakery) : IDisposable
{
    /// <summary>With more than these, what is not seen at the moment goes at once.</summary>
    /// <remarks>A battle with six skills takes 28 million in a window of 1080 x 1920, and 8 in one of half that size.</remarks>
    private const int MostPixels = 30 << 20;

    private const int LargestSide = 2048;

    /// <summary>Larger ones get a sheet of their own, and are never waited for in a running game.</summary>
    private const int LargePixels = 512 * 512;

    /// <summary>So many pixels are handed to the graphics card in one frame of a running game.</summary>
    private const int MostFetchedPixels = 1 << 18;

    /// <summary>For how many frames another size must be wanted before it is baked: what grows or shrinks is not.</summary>
    private const int SteadyFrames = 10;

    /// <summary>What is enlarged by more is baked anew at once.</summary>
    private const float MostBlur = 1.5f;

    /// <summary>After so many frames, what nobody wanted is let go.</summary>
    private const int UnusedFrames = 1800;

    private readonly List<Sheet> sheets = [];
    private readonly List<(BakedSprite Baked, BakedPixels Pixels)> fetched = [];
    private readonly List<SKPointI> places = [];
    private GRContext? context;
    private float scale = 1;
    private long frame;
    private TimeSpan spent;
    private int held;

    /// <summary>How long a frame may bake what has to be shown at once; the rest follows in later ones.</summary>
    /// <remarks>Without a limit nothing is ever missing, for hosts that draw single frames.</remarks>
    public TimeSpan? Patience { get; set; }

    /// <summary>The memory that all pictures take.</summary>
    public long Bytes => held * 4L;

    public int Count => sheets.Count;

    /// <summary>Starts a frame: what was baked meanwhile gets its place.</summary>
    /// <param name="target">The graphics context that is drawn with, or none for a canvas in memory.</param>
    /// <param name="pixels">How many pixels one unit takes.</param>
    public void Begin(GRContext? target, float pixels)
    {
        frame++;
        spent = TimeSpan.Zero;
        scale = pixels;
        if (target != context)
        {
            Clear();
            context = target;
            bakery.Colors = target is null ? SKImageInfo.PlatformColorType : SKColorType.Rgba8888;
        }

        Fetch();
        if (frame % 64 == 0)
        {
            Tidy();
        }
    }

    /// <summary>The pixels to show a sprite with, or none while there are none yet.</summary>
    /// <param name="sprite">What is shown.</param>
    /// <param name="shown">How many pixels one unit of its drawing takes on the target.</param>
    /// <param name="laidOut">How many it takes where it was laid out, if that is known: what pops up or turns over comes to
    /// rest there.</param>
    public BakedSprite? Find(Sprite sprite, float shown, float laidOut = 0)
    {
        var wanted = Want(sprite, shown);
        if (wanted.Sheet is not null)
        {
            return wanted;
        }

        var other = Nearest(sprite, wanted.Scale);
        var isBlurred = other is null || other.Scale * MostBlur < wanted.Scale;
        if (isBlurred && laidOut > shown && Patience is not null)
        {
            wanted = Want(sprite, laidOut);
        }

        if (Patience is null || (other is null && !IsLarge(sprite, wanted.Scale) && spent < Patience))
        {
            var start = Stopwatch.GetTimestamp();
            if (wanted.Claim())
            {
                Place(wanted, bakery.Bake(wanted));
            }

            while (Patience is null && wanted.Sheet is null)
            {
                Thread.Yield();
                Fetch();
            }

            spent += Stopwatch.GetElapsedTime(start);
        }
        else if (!wanted.IsOrdered && (isBlurred || frame - wanted.WantedSince >= SteadyFrames))
        {
            bakery.Order(wanted);
        }

        if (wanted.Sheet is not null)
        {
            return wanted;
        }

        if (other is not null)
        {
            other.LastWanted = frame;
        }

        return other;
    }

    /// <summary>Has a sprite baked in the background, for being shown so large soon.</summary>
    /// <param name="sprite">What will be shown.</param>
    /// <param name="size">How large, compared to how it is drawn.</param>
    public BakedSprite Order(Sprite sprite, float size)
    {
        var wanted = Want(sprite, size * scale);
        if (wanted is { Sheet: null, IsOrdered: false })
        {
            bakery.Order(wanted);
        }

        return wanted;
    }

    public void Dispose() => Clear();

    private static bool IsLarge(Sprite sprite, float scale) =>
        sprite.Box.Width * sprite.Box.Height * scale * scale > LargePixels;

    // Better too large than too small.
    private static BakedSprite? Nearest(Sprite sprite, float scale)
    {
        BakedSprite? nearest = null;
        foreach (var baked in sprite.Baked)
        {
            if (baked.Sheet is not null &&
                (nearest is null || (baked.Scale < nearest.Scale ? baked.Scale >= scale : nearest.Scale < scale)))
            {
                nearest = baked;
            }
        }

        return nearest;
    }

    private BakedSprite Want(Sprite sprite, float shown)
    {
        // Large pictures are baked for the very pixels they cover. Others come in quarters of an octave, counted from the
        // size of the window, so that what is drawn as large as designed is sharp to the pixel. Never too small.
        var step = MathF.Ceiling((MathF.Log2(Math.Clamp(shown / scale, 1 / 32f, 8)) * 4) - 0.02f);
        var size = IsLarge(sprite, shown)
            ? MathF.Round(sprite.Box.Width * shown) / sprite.Box.Width
            : scale * MathF.Pow(2, step / 4);
        BakedSprite? wanted = null;
        foreach (var baked in sprite.Baked)
        {
            if (baked.Scale == size)
            {
                wanted = baked;
            }
        }

        if (wanted is null)
        {
            // Sizes in passing leave wishes behind that nobody has any more.
            sprite.Baked.RemoveAll(baked => baked is { Sheet: null, IsOrdered: false } && baked.LastWanted < frame - 1);
            wanted = new BakedSprite(sprite, size);
            sprite.Baked.Add(wanted);
        }

        if (wanted.LastWanted < frame - 1)
        {
            wanted.WantedSince = frame;
        }

        wanted.LastWanted = frame;
        return wanted;
    }

    private void Fetch()
    {
        var pixels = 0;
        while ((Patience is null || pixels < MostFetchedPixels) && bakery.TryFetch(out var baked, out var made))
        {
            fetched.Add((baked, made));
            pixels += made.Bitmap.Width * made.Bitmap.Height;
        }

        while (fetched.Count > 0)
        {
            fetched.RemoveRange(0, Pack(pixels));
        }
    }

    // The graphics card draws fastest from few sheets, and takes over one large image faster than many small ones.
    private int Pack(int pixels)
    {
        var width = Math.Min(((int)MathF.Sqrt(pixels) + 128) / 64 * 64, LargestSide);
        var packer = new ShelfPacker(width, LargestSide);
        places.Clear();
        while (context is not null && places.Count < fetched.Count && fetched[places.Count].Pixels.Bitmap is var next &&
               next.Width * next.Height < LargePixels && packer.FindRoom(next.Width + 1, next.Height + 1) is { } place)
        {
            places.Add(place);
        }

        if (places.Count < 2)
        {
            Place(fetched[0].Baked, fetched[0].Pixels);
            return 1;
        }

        var all = new SKBitmap(new SKImageInfo(width, packer.Bottom, bakery.Colors));
        all.Erase(SKColors.Transparent);
        for (var i = 0; i < places.Count; i++)
        {
            using var part = fetched[i].Pixels.Bitmap.PeekPixels();
            part.ReadPixels(part.Info.WithColorType(all.ColorType), all.GetAddress(places[i].X, places[i].Y), all.RowBytes);
            fetched[i].Pixels.Dispose();
        }

        var sheet = Add(all);
        for (var i = 0; i < places.Count; i++)
        {
            Place(fetched[i].Baked, fetched[i].Pixels, sheet, places[i]);
        }

        return places.Count;
    }

    private void Place(BakedSprite baked, BakedPixels pixels) => Place(baked, pixels, Add(pixels.Bitmap), default);

    private void Place(BakedSprite baked, BakedPixels pixels, Sheet sheet, SKPointI place)
    {
        var from = pixels.From;
        from.Offset(place);
        baked.From = from;
        baked.Area = pixels.Area;
        baked.Sheet = sheet;
        baked.IsBaked = true;
        sheet.Members.Add(baked);
    }

    private Sheet Add(SKBitmap pixels)
    {
        pixels.SetImmutable();
        var image = SKImage.FromBitmap(pixels);
        pixels.Dispose();
        if (context is not null && image.ToTextureImage(context, false, false) is { } onCard)
        {
            image.Dispose();
            image = onCard;
        }

        var sheet = new Sheet(image);
        sheets.Add(sheet);
        held += sheet.Pixels;
        return sheet;
    }

    private void Drop(Sheet sheet)
    {
        foreach (var baked in sheet.Members)
        {
            baked.Sprite.Baked.Remove(baked);
        }

        sheets.Remove(sheet);
        held -= sheet.Pixels;
        sheet.Dispose();
    }

    private void Tidy()
    {
        for (var i = sheets.Count - 1; i >= 0; i--)
        {
            if (sheets[i].LastWanted < frame - (held > MostPixels ? SteadyFrames : UnusedFrames))
            {
                Drop(sheets[i]);
            }
        }
    }

    private void Clear()
    {
        while (sheets.Count > 0)
        {
            Drop(sheets[^1]);
        }
    }
}
