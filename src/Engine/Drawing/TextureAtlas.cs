using SkiaSharp;

namespace Engine;

/// <summary>
/// The texture atlas: all pictures on a few large textures, the pages. Those that are no longer drawn are dropped.
/// </summary>
/// <param name="makeShared">Makes the textures that pictures share; null makes them on the graphics card.</param>
internal sealed class TextureAtlas(Func<SKSizeI, ITexture>? makeShared = null) : IDisposable
{
    /// <summary>
    /// Above this, pictures are dropped as soon as they are out of sight. The limit grows with the window.
    /// </summary>
    /// <remarks>A battle with six skills takes 11 million in a window of 1080 x 1920.</remarks>
    private const int MaxPixels = 30 << 20;

    private const int SteadyFrames = 10;
    private const int FramesBetweenCleanups = 64;

    /// <summary>The most pages that pictures share. The limit grows with the window.</summary>
    /// <remarks>No view and no battle shows more pictures at a time than one of these pages holds.</remarks>
    private const int MaxSharedPages = 2;
    private static readonly SKSizeI SharedSize = new(2048, 2048);

    /// <summary>Larger pictures get a page of their own: the shared ones would soon have no room for them.</summary>
    private const int SharedPixels = 384 * 384;

    private readonly List<AtlasPage> pages = [];
    private GRContext? context;
    private int held;
    private float scale;
    private long scaledSince;

    /// <summary>
    /// Larger pictures are baked for the exact size that they are shown in, as they take most of the memory.
    /// </summary>
    public const int LargePixels = 512 * 512;

    /// <summary>The number of the frame that is being drawn.</summary>
    public long Frame { get; private set; }

    /// <summary>Whether the next frame begins by dropping pictures that are no longer drawn.</summary>
    public bool IsCleanupNext => (Frame + 1) % FramesBetweenCleanups == 0;

    /// <summary>The memory that all pages take.</summary>
    public long Bytes => held * 4L;

    public int Count => pages.Count;

    /// <summary>The pixel format that the target takes fastest.</summary>
    public SKColorType Colors => context is null ? SKImageInfo.PlatformColorType : SKColorType.Rgba8888;

    // How many times as many pixels the window has as one of the designed size, and at least 1.
    private float SizeFactor => MathF.Max(1, scale * scale);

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
                // All pictures are baked anew for the new window size. The old pages go once nothing on them is drawn.
                pages.ForEach(static page => page.IsClosed = true);
            }

            (scale, scaledSince) = (pixels, Frame);
        }

        if (target != context)
        {
            Clear();
            context = target;
        }

        if (Frame % FramesBetweenCleanups == 0)
        {
            Tidy();
        }
    }

    /// <summary>Puts pixels on a page, and disposes of the bitmap.</summary>
    public void Place(AtlasRegion region, SKBitmap pixels)
    {
        using (pixels)
        {
            if (pixels.Width * pixels.Height > SharedPixels || !Share(region, pixels))
            {
                region.Page = Add(new AtlasPage(Upload(pixels)));
                region.Bounds = SKRectI.Create(pixels.Width, pixels.Height);
            }
        }

        region.Page!.Regions.Add(region);
    }

    /// <summary>Drops all pixels. What is shown is baked anew.</summary>
    public void Clear()
    {
        for (var i = pages.Count - 1; i >= 0; i--)
        {
            while (pages[i].Regions.Count > 0)
            {
                pages[i].Drop(pages[i].Regions[^1]);
            }

            Remove(i);
        }
    }

    public void Dispose() => Clear();

    private bool Share(AtlasRegion region, SKBitmap pixels)
    {
        // A long picture would waste the room beside it.
        if ((context is null && makeShared is null) || Math.Max(pixels.Width, pixels.Height) > SharedSize.Width / 2)
        {
            return false;
        }

        if (Write(region, pixels))
        {
            return true;
        }

        if (pages.Count(static page => page is { IsShared: true, IsClosed: false }) < MaxSharedPages * SizeFactor)
        {
            var texture = makeShared?.Invoke(SharedSize) ?? GpuTexture.Make(context!, SharedSize);
            if (texture is not null)
            {
                Add(new AtlasPage(texture));
                return Write(region, pixels);
            }
        }

        // All shared pages are full: drops the pictures that were out of sight for the longest time.
        for (var frames = 32 * SteadyFrames; frames >= SteadyFrames; frames /= 2)
        {
            foreach (var page in pages)
            {
                if (page.IsShared)
                {
                    DropUnseen(page, frames);
                }
            }

            if (Write(region, pixels))
            {
                return true;
            }
        }

        return false;
    }

    private bool Write(AtlasRegion region, SKBitmap pixels)
    {
        // The latest page first: pictures that arrive together are mostly drawn together.
        for (var i = pages.Count - 1; i >= 0; i--)
        {
            if (pages[i].Write(pixels) is { } room)
            {
                (region.Page, region.Bounds) = (pages[i], room);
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

    private AtlasPage Add(AtlasPage page)
    {
        pages.Add(page);
        held += page.Pixels;
        return page;
    }

    private void Tidy()
    {
        for (var i = pages.Count - 1; i >= 0; i--)
        {
            DropUnseen(pages[i], held > MaxPixels * SizeFactor ? SteadyFrames : int.MaxValue);
            if (pages[i].Regions.Count == 0)
            {
                Remove(i);
            }
        }
    }

    // Drops the pictures that were out of sight for this many frames, or for as many as their own FramesKept.
    private void DropUnseen(AtlasPage page, int frames)
    {
        for (var i = page.Regions.Count - 1; i >= 0; i--)
        {
            var region = page.Regions[i];
            if (region.LastWanted < Frame - Math.Min(frames, region.FramesKept))
            {
                page.Drop(region);
            }
        }
    }

    private void Remove(int index)
    {
        held -= pages[index].Pixels;
        pages[index].Dispose();
        pages.RemoveAt(index);
    }
}
