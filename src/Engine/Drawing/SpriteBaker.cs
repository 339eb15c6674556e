using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Rasterises ("bakes") sprites, or reads them from the cache on the disk: at once, or in the background.
/// </summary>
internal sealed class SpriteBaker(Func<string, Drawing?> open, SpriteDiskCache cache) : IDisposable
{
    // Half of the processor's cores are left to the game and to other programs.
    private static readonly int MaxWorkers = Math.Clamp(Environment.ProcessorCount / 2, 1, 4);

    private readonly ConcurrentQueue<BakedSprite> orders = new();
    private readonly ConcurrentQueue<(BakedSprite Sprite, BakedPixels Pixels)> finished = new();
    private int workers;
    private int bakedCount;
    private int unsaved;

    /// <summary>The pixel format that the target takes fastest.</summary>
    public SKColorType Colors { get; set; } = SKImageInfo.PlatformColorType;

    /// <summary>How many sprites were rasterised, without those from the cache.</summary>
    public int BakedCount => bakedCount;

    /// <summary>Bakes a sprite soon, on another thread, unless that was already ordered.</summary>
    public void Enqueue(BakedSprite wanted)
    {
        if (wanted.Stage == BakedStage.Wanted)
        {
            wanted.Stage = BakedStage.Queued;
            orders.Enqueue(wanted);
            StartWorker();
        }
    }

    /// <summary>
    /// Bakes a sprite now. One that cannot be drawn becomes a transparent pixel, so that nothing waits for it.
    /// </summary>
    public BakedPixels Bake(BakedSprite wanted)
    {
        var (sprite, scale) = (wanted.Sprite, wanted.Scale);
        try
        {
            if (cache.Read(sprite, scale, Colors) is { } known)
            {
                return known;
            }

            if (open(sprite.Source.Key) is { } drawing)
            {
                var pixels = BakedPixels.Bake(drawing, sprite, scale, Colors);
                Interlocked.Increment(ref bakedCount);
                SaveToCache(sprite, scale, pixels.Share());
                return pixels;
            }
        }
        catch (Exception error)
        {
            Log.WarningOnce($"{sprite.Name} cannot be baked: {error}");
        }

        return BakedPixels.Nothing();
    }

    /// <summary>Takes the next sprite that was baked in the background.</summary>
    public bool TryFetch([MaybeNullWhen(false)] out BakedSprite sprite, [MaybeNullWhen(false)] out BakedPixels pixels)
    {
        var any = finished.TryDequeue(out var next);
        (sprite, pixels) = next;
        return any;
    }

    /// <summary>Drops all orders, and waits for a moment until what was baked is in the cache.</summary>
    public void Dispose()
    {
        orders.Clear();
        SpinWait.SpinUntil(() => Volatile.Read(ref unsaved) == 0 && Volatile.Read(ref workers) == 0, 2000);
    }

    private void StartWorker()
    {
        if (Interlocked.Increment(ref workers) <= MaxWorkers)
        {
            Guard.RunInBackground(this, static baker => baker.Work());
        }
        else
        {
            Interlocked.Decrement(ref workers);
        }
    }

    private void Work()
    {
        while (orders.TryDequeue(out var wanted))
        {
            if (wanted.Claim())
            {
                finished.Enqueue((wanted, Bake(wanted)));
                wanted.Finish();
            }
        }

        Interlocked.Decrement(ref workers);

        // An order may have come in after the queue was found empty, but before this worker was counted out.
        if (!orders.IsEmpty)
        {
            StartWorker();
        }
    }

    private void SaveToCache(Sprite sprite, float scale, BakedPixels pixels)
    {
        Interlocked.Increment(ref unsaved);
        Guard.RunInBackground(cache, cache =>
        {
            try
            {
                cache.Write(sprite, scale, pixels);
            }
            finally
            {
                pixels.Dispose();
                Interlocked.Decrement(ref unsaved);
            }
        });
    }
}
