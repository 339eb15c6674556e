using SkiaSharp;

namespace Engine;

/// <summary>The texture atlas: the pixels of all pictures, on textures that are called pages.</summary>
/// <remarks>
/// Small pictures share a few large pages, which <see cref="ShelfPacker"/> fills. A larger picture has a page of its
/// own, and so has every picture when the target is a canvas in memory. Pictures that are no longer drawn are removed
/// after some time, or earlier if the shared pages are full or all pages together are too large.
/// </remarks>
/// <param name="createSharedTexture">Creates the shared textures. If null, they are created on the graphics card.</param>
internal sealed class TextureAtlas(Func<SKSizeI, ITexture>? createSharedTexture = null) : IDisposable
{
    // If all pages together have more pixels than this, pictures are removed as soon as they are no longer drawn. The
    // limit grows with the window. A battle with six skills takes 11 million in a window of 1080 x 1920.
    private const int MaxPixels = 30 << 20;

    // After this number of frames, an undrawn picture may be removed, and a new scale of the window counts as final.
    private const int SettlingFrames = 10;
    private const int FramesBetweenCleanups = 64;

    // The highest number of shared pages, which grows with the window. One of them has room for all small pictures that
    // a view or a battle shows at a time.
    private const int MaxSharedPages = 2;
    private static readonly SKSizeI SharedPageSize = new(2048, 2048);

    // Pictures with more pixels get a page of their own.
    private const int MaxPixelsOnSharedPage = 384 * 384;

    private readonly List<AtlasPage> pages = [];
    private GRContext? context;
    private int totalPixels;
    private float scale;
    private long scaleChangeFrame;

    /// <summary>
    /// Pictures with more pixels are baked for the exact size in which they are shown, as they take most of the memory.
    /// </summary>
    public const int LargePicturePixels = 512 * 512;

    /// <summary>The number of the frame that is being drawn.</summary>
    public long Frame { get; private set; }

    /// <summary>Whether the next frame begins by removing pictures that are no longer drawn.</summary>
    public bool IsCleanupNext => (Frame + 1) % FramesBetweenCleanups == 0;

    /// <summary>The memory of all pages, in bytes.</summary>
    public long Bytes => totalPixels * 4L;

    public int PageCount => pages.Count;

    /// <summary>The pixel format in which pictures are uploaded fastest.</summary>
    public SKColorType ColorType => context is null ? SKImageInfo.PlatformColorType : SKColorType.Rgba8888;

    // The number of pixels of the window, compared to a window of the designed size, and at least 1.
    private float WindowSizeFactor => MathF.Max(1, scale * scale);

    /// <summary>Starts a frame.</summary>
    /// <param name="newContext">The graphics context with which the frame is drawn, or null for a canvas in memory.</param>
    /// <param name="newScale">The pixels per unit of the canvas.</param>
    public void Begin(GRContext? newContext, float newScale)
    {
        Frame++;
        if (scale != newScale)
        {
            if (Frame - scaleChangeFrame > SettlingFrames)
            {
                // All pictures are baked again for the new size of the window. An old page is removed when nothing on
                // it is drawn any more.
                pages.ForEach(static page => page.IsClosed = true);
            }

            (scale, scaleChangeFrame) = (newScale, Frame);
        }

        if (newContext != context)
        {
            Clear();
            context = newContext;
        }

        if (Frame % FramesBetweenCleanups == 0)
        {
            RemoveUnused();
        }
    }

    /// <summary>Copies pixels to a page, and disposes of the bitmap.</summary>
    public void Place(AtlasRegion region, SKBitmap pixels)
    {
        using (pixels)
        {
            if (pixels.Width * pixels.Height > MaxPixelsOnSharedPage || !PlaceOnSharedPage(region, pixels))
            {
                region.Page = AddPage(new AtlasPage(Upload(pixels)));
                region.Bounds = SKRectI.Create(pixels.Width, pixels.Height);
            }
        }

        region.Page!.Regions.Add(region);
    }

    /// <summary>Removes all pictures. Those that are drawn are baked again.</summary>
    public void Clear()
    {
        for (var i = pages.Count - 1; i >= 0; i--)
        {
            while (pages[i].Regions.Count > 0)
            {
                pages[i].Drop(pages[i].Regions[^1]);
            }

            RemovePage(i);
        }
    }

    public void Dispose() => Clear();

    private bool PlaceOnSharedPage(AtlasRegion region, SKBitmap pixels)
    {
        // A long picture would waste the room beside it.
        if ((context is null && createSharedTexture is null) || Math.Max(pixels.Width, pixels.Height) > SharedPageSize.Width / 2)
        {
            return false;
        }

        if (WriteToSharedPage(region, pixels))
        {
            return true;
        }

        if (pages.Count(static page => page is { IsShared: true, IsClosed: false }) < MaxSharedPages * WindowSizeFactor)
        {
            var texture = createSharedTexture?.Invoke(SharedPageSize) ?? GpuTexture.Make(context!, SharedPageSize);
            if (texture is not null)
            {
                AddPage(new AtlasPage(texture));
                return WriteToSharedPage(region, pixels);
            }
        }

        // All shared pages are full. Removes the pictures that have not been drawn for the longest time.
        for (var unusedFrames = 32 * SettlingFrames; unusedFrames >= SettlingFrames; unusedFrames /= 2)
        {
            foreach (var page in pages)
            {
                if (page.IsShared)
                {
                    DropUndrawn(page, unusedFrames);
                }
            }

            if (WriteToSharedPage(region, pixels))
            {
                return true;
            }
        }

        return false;
    }

    private bool WriteToSharedPage(AtlasRegion region, SKBitmap pixels)
    {
        // Tries the latest page first, because pictures that are baked together are mostly drawn together.
        for (var i = pages.Count - 1; i >= 0; i--)
        {
            if (pages[i].Write(pixels) is { } area)
            {
                (region.Page, region.Bounds) = (pages[i], area);
                return true;
            }
        }

        return false;
    }

    private SKImage Upload(SKBitmap pixels)
    {
        pixels.SetImmutable();
        var image = SKImage.FromBitmap(pixels);
        if (context is not null && image.ToTextureImage(context, false, false) is { } texture)
        {
            image.Dispose();
            return texture;
        }

        return image;
    }

    private AtlasPage AddPage(AtlasPage page)
    {
        pages.Add(page);
        totalPixels += page.PixelCount;
        return page;
    }

    private void RemoveUnused()
    {
        for (var i = pages.Count - 1; i >= 0; i--)
        {
            DropUndrawn(pages[i], totalPixels > MaxPixels * WindowSizeFactor ? SettlingFrames : int.MaxValue);
            if (pages[i].Regions.Count == 0)
            {
                RemovePage(i);
            }
        }
    }

    // Removes the pictures that have not been drawn for this many frames, or for their own MaxUnusedFrames if that is less.
    private void DropUndrawn(AtlasPage page, int unusedFrames)
    {
        for (var i = page.Regions.Count - 1; i >= 0; i--)
        {
            var region = page.Regions[i];
            if (region.LastNeededFrame < Frame - Math.Min(unusedFrames, region.MaxUnusedFrames))
            {
                page.Drop(region);
            }
        }
    }

    private void RemovePage(int index)
    {
        totalPixels -= pages[index].PixelCount;
        pages[index].Dispose();
        pages.RemoveAt(index);
    }
}
