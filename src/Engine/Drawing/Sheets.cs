using SkiaSharp;

namespace Engine;

/// <summary>All pixels that pictures are drawn from, on few sheets. Those that nobody looks at are let go.</summary>
internal sealed class Sheets : IDisposable
{
    /// <summary>With more than these, or as many more as the window is larger, what is not seen at the moment goes at once.</summary>
    /// <remarks>A battle with six skills takes 28 million in a window of 1080 x 1920, and 8 in one of half that size.</remarks>
    private const int MostPixels = 30 << 20;

    private const int SteadyFrames = 10;
    private const int FramesBetweenLooks = 64;
    private static readonly SKSizeI SharedSize = new(2048, 2048);

    private readonly List<Sheet> sheets = [];
    private GRContext? context;
    private int held;
    private float scale;
    private long scaledSince;

    /// <summary>Larger pictures get a sheet of their own.</summary>
    public const int LargePixels = 512 * 512;

    /// <summary>The number of the frame that is being drawn.</summary>
    public long Frame { get; private set; }

    /// <summary>Whether the next frame begins by letting go of what nobody wants.</summary>
    public bool IsTidiedNext => (Frame + 1) % FramesBetweenLooks == 0;

    /// <summary>The memory that all sheets take.</summary>
    public long Bytes => held * 4L;

    public int Count => sheets.Count;

    /// <summary>The order of the colours that the target takes fastest.</summary>
    public SKColorType Colors => context is null ? SKImageInfo.PlatformColorType : SKColorType.Rgba8888;

    /// <summary>Starts a frame.</summary>
    /// <param name="target">The graphics context that is drawn with, or none for a canvas in memory.</param>
    /// <param name="pixels">How many pixels one unit takes.</param>
    public void Begin(GRContext? target, float pixels)
    {
        Frame++;
        if (scale != pixels)
        {
            if (Frame - scaledSince > SteadyFrames)
            {
                // Another window size: all that is shown is made anew, and soon nobody wants the rest.
                sheets.ForEach(static sheet => sheet.IsClosed = true);
            }

            (scale, scaledSince) = (pixels, Frame);
        }

        if (target != context)
        {
            Clear();
            context = target;
        }

        if (Frame % FramesBetweenLooks == 0)
        {
            Tidy();
        }
    }

    /// <summary>Gives pixels a place. They are no longer needed afterwards.</summary>
    public void Place(Patch patch, SKBitmap pixels)
    {
        using (pixels)
        {
            if (context is null || pixels.Width * pixels.Height >= LargePixels || !Share(patch, pixels))
            {
                patch.Sheet = Add(new Sheet(Upload(pixels)));
                patch.Room = SKRectI.Create(pixels.Width, pixels.Height);
            }
        }

        patch.Sheet!.Patches.Add(patch);
    }

    /// <summary>Lets go of all pixels. What is shown is made anew.</summary>
    public void Clear()
    {
        for (var i = sheets.Count - 1; i >= 0; i--)
        {
            while (sheets[i].Patches.Count > 0)
            {
                sheets[i].Drop(sheets[i].Patches[^1]);
            }

            Remove(i);
        }
    }

    public void Dispose() => Clear();

    private bool Share(Patch patch, SKBitmap pixels)
    {
        // A long picture would waste the room beside it: it gets a sheet of its own.
        if (Math.Max(pixels.Width, pixels.Height) > SharedSize.Width - (2 * Sheet.Margin))
        {
            return false;
        }

        // The latest sheet first: pictures that arrive together are mostly drawn together.
        for (var i = sheets.Count - 1; i >= 0; i--)
        {
            if (sheets[i].Write(pixels) is { } room)
            {
                (patch.Sheet, patch.Room) = (sheets[i], room);
                return true;
            }
        }

        patch.Sheet = Add(new Sheet(new CardTexture(context!, SharedSize)));
        patch.Room = patch.Sheet.Write(pixels)!.Value;
        return true;
    }

    private SKImage Upload(SKBitmap pixels)
    {
        pixels.SetImmutable();
        var image = SKImage.FromBitmap(pixels);
        if (context is not null && image.ToTextureImage(context, false, false) is { } onCard)
        {
            image.Dispose();
            return onCard;
        }

        return image;
    }

    private Sheet Add(Sheet sheet)
    {
        sheets.Add(sheet);
        held += sheet.Pixels;
        return sheet;
    }

    private void Tidy()
    {
        for (var i = sheets.Count - 1; i >= 0; i--)
        {
            var sheet = sheets[i];
            for (var k = sheet.Patches.Count - 1; k >= 0; k--)
            {
                var patch = sheet.Patches[k];
                if (patch.LastWanted < Frame - (held > MostPixels * MathF.Max(1, scale * scale) ? SteadyFrames : patch.Patience))
                {
                    sheet.Drop(patch);
                }
            }

            if (sheet.Patches.Count == 0)
            {
                Remove(i);
            }
        }
    }

    private void Remove(int index)
    {
        held -= sheets[index].Pixels;
        sheets[index].Dispose();
        sheets.RemoveAt(index);
    }
}
