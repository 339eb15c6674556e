using SkiaSharp;

namespace Engine;

/// <summary>All pixels that pictures are drawn from, on few sheets. Those that nobody looks at are let go.</summary>
/// <param name="makeShared">Makes the textures that pictures share, or none to have them on the graphics card.</param>
internal sealed class Sheets(Func<SKSizeI, ITexture>? makeShared = null) : IDisposable
{
    /// <summary>With more than these, or as many more as the window is larger, what is not seen at the moment goes at once.</summary>
    /// <remarks>A battle with six skills takes 11 million in a window of 1080 x 1920.</remarks>
    private const int MostPixels = 30 << 20;

    private const int SteadyFrames = 10;
    private const int FramesBetweenLooks = 64;

    /// <summary>There are no more shared sheets than these, or as many more as the window is larger.</summary>
    /// <remarks>No page and no battle shows more at a time than one of them holds.</remarks>
    private const int MostShared = 2;
    private static readonly SKSizeI SharedSize = new(2048, 2048);

    /// <summary>What is larger gets a sheet of its own: among the small it would soon find no room.</summary>
    private const int SharedPixels = 384 * 384;

    private readonly List<Sheet> sheets = [];
    private GRContext? context;
    private int held;
    private float scale;
    private long scaledSince;

    /// <summary>Larger pictures are baked for the very pixels that they cover, and take most of the memory.</summary>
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

    // How many times as much a window shows as one of the designed size.
    private float Larger => MathF.Max(1, scale * scale);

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
            if (pixels.Width * pixels.Height > SharedPixels || !Share(patch, pixels))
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
        // A long picture would waste the room beside it.
        if ((context is null && makeShared is null) || Math.Max(pixels.Width, pixels.Height) > SharedSize.Width / 2)
        {
            return false;
        }

        if (Write(patch, pixels))
        {
            return true;
        }

        if (sheets.Count(static sheet => sheet is { IsShared: true, IsClosed: false }) < MostShared * Larger)
        {
            var texture = makeShared?.Invoke(SharedSize) ?? CardTexture.Make(context!, SharedSize);
            if (texture is not null)
            {
                Add(new Sheet(texture));
                return Write(patch, pixels);
            }
        }

        // Rather than to take ever more memory, the sheets lose what nobody has seen for the longest time.
        for (var frames = 32 * SteadyFrames; frames >= SteadyFrames; frames /= 2)
        {
            foreach (var sheet in sheets)
            {
                if (sheet.IsShared)
                {
                    DropUnseen(sheet, frames);
                }
            }

            if (Write(patch, pixels))
            {
                return true;
            }
        }

        return false;
    }

    private bool Write(Patch patch, SKBitmap pixels)
    {
        // The latest sheet first: pictures that arrive together are mostly drawn together.
        for (var i = sheets.Count - 1; i >= 0; i--)
        {
            if (sheets[i].Write(pixels) is { } room)
            {
                (patch.Sheet, patch.Room) = (sheets[i], room);
                return true;
            }
        }

        return false;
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
            DropUnseen(sheets[i], held > MostPixels * Larger ? SteadyFrames : int.MaxValue);
            if (sheets[i].Patches.Count == 0)
            {
                Remove(i);
            }
        }
    }

    // What nobody has wanted for so many frames, or for as many as it is kept.
    private void DropUnseen(Sheet sheet, int frames)
    {
        for (var i = sheet.Patches.Count - 1; i >= 0; i--)
        {
            var patch = sheet.Patches[i];
            if (patch.LastWanted < Frame - Math.Min(frames, patch.Patience))
            {
                sheet.Drop(patch);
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
