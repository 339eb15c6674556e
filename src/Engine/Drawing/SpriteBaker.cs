using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Rasterises ("bakes") sprites, or reads their pixels from the cache on the disk: at once, or in the background.
/// </summary>
internal sealed class SpriteBaker(Func<string, Drawing?> openDrawing, SpriteDiskCache cache) : IDisposable
{
    // Half of the processor's cores are left to the game and to other programs.
    private static readonly int MaxWorkers = Math.Clamp(Environment.ProcessorCount / 2, 1, 4);

    private readonly ConcurrentQueue<BakedSprite> queue = new();
    private readonly ConcurrentQueue<(BakedSprite Sprite, BakedPixels Pixels)> finishedSprites = new();
    private int workerCount;
    private int bakedCount;
    private int pendingWrites;

    /// <summary>The pixel format in which pictures are uploaded fastest.</summary>
    public SKColorType ColorType { get; set; } = SKImageInfo.PlatformColorType;

    /// <summary>How many sprites were rasterised, without those from the cache.</summary>
    public int BakedCount => bakedCount;

    /// <summary>Has a sprite baked on another thread, unless it is in the queue already.</summary>
    public void Enqueue(BakedSprite baked)
    {
        if (baked.Stage == BakedStage.Needed)
        {
            baked.Stage = BakedStage.Queued;
            queue.Enqueue(baked);
            StartWorker();
        }
    }

    /// <summary>
    /// Returns the pixels of a sprite now. If it cannot be drawn, that is a transparent pixel, so that no frame waits.
    /// </summary>
    public BakedPixels Bake(BakedSprite baked)
    {
        var (sprite, scale) = (baked.Sprite, baked.Scale);
        try
        {
            if (cache.Read(sprite, scale, ColorType) is { } cachedPixels)
            {
                return cachedPixels;
            }

            if (openDrawing(sprite.Source.Key) is { } drawing)
            {
                var pixels = BakedPixels.Bake(drawing, sprite, scale, ColorType);
                Interlocked.Increment(ref bakedCount);
                SaveToCache(sprite, scale, pixels.Share());
                return pixels;
            }
        }
        catch (Exception error)
        {
            Log.WarningOnce($"{sprite.Name} cannot be baked: {error}");
        }

        return BakedPixels.CreateTransparent();
    }

    /// <summary>Takes the next sprite that was baked in the background, if there is one.</summary>
    public bool TryFetch([MaybeNullWhen(false)] out BakedSprite sprite, [MaybeNullWhen(false)] out BakedPixels pixels)
    {
        var hasFinished = finishedSprites.TryDequeue(out var finishedSprite);
        (sprite, pixels) = finishedSprite;
        return hasFinished;
    }

    /// <summary>Empties the queue, and waits up to two seconds until all baked pixels are in the cache.</summary>
    public void Dispose()
    {
        queue.Clear();
        SpinWait.SpinUntil(() => Volatile.Read(ref pendingWrites) == 0 && Volatile.Read(ref workerCount) == 0, 2000);
    }

    private void StartWorker()
    {
        if (Interlocked.Increment(ref workerCount) <= MaxWorkers)
        {
            Guard.RunInBackground(this, static baker => baker.BakeQueued());
        }
        else
        {
            Interlocked.Decrement(ref workerCount);
        }
    }

    private void BakeQueued()
    {
        while (queue.TryDequeue(out var baked))
        {
            if (baked.TryStartBaking())
            {
                finishedSprites.Enqueue((baked, Bake(baked)));
                baked.FinishBaking();
            }
        }

        Interlocked.Decrement(ref workerCount);

        // Another thread may have added a sprite after this worker found the queue empty, but have started no new worker,
        // because workerCount still included this one.
        if (!queue.IsEmpty)
        {
            StartWorker();
        }
    }

    private void SaveToCache(Sprite sprite, float scale, BakedPixels pixels)
    {
        Interlocked.Increment(ref pendingWrites);
        Guard.RunInBackground(cache, cache =>
        {
            try
            {
                cache.Write(sprite, scale, pixels);
            }
            finally
            {
                pixels.Dispose();
                Interlocked.Decrement(ref pendingWrites);
            }
        });
    }
}
