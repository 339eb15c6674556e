using System.Xml;
using System.Xml.Linq;
using SkiaSharp;

namespace Engine;

/// <summary>
/// All pictures of content/art, found by folder and name, and rasterised ("baked") when they are first drawn.
/// </summary>
public sealed class Pictures : IDisposable
{
    private readonly string folder;
    private readonly HashSet<string> keys;
    private readonly Dictionary<string, WeakReference<Drawing>> drawings = [];
    private readonly Dictionary<(string Key, string Piece, string Ramps), Sprite> sprites = [];
    private readonly SpriteDiskCache cache;
    private readonly SpriteBaker baker;

    /// <param name="contentFolder">The folder that holds the folder art.</param>
    /// <param name="cacheFolder">Where baked pictures are kept for the next start.</param>
    public Pictures(string contentFolder, string cacheFolder)
    {
        folder = Path.Combine(contentFolder, "art");
        keys = !Directory.Exists(folder) ? [] : Directory.EnumerateFiles(folder, "*.svg", SearchOption.AllDirectories)
            .Select(file => Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/')).ToHashSet();
        cache = new SpriteDiskCache(cacheFolder);
        baker = new SpriteBaker(Open, cache);
        SpriteCache = new SpriteCache(baker, Atlas);
    }

    /// <summary>The keys of all pictures there are.</summary>
    public IReadOnlyCollection<string> Keys => keys;

    /// <summary>
    /// How long a frame may wait for pictures that were never shown before; what is left follows a little later.
    /// </summary>
    /// <remarks>Null waits for all of them, as hosts that draw single frames need it.</remarks>
    public TimeSpan? BakingTimeout
    {
        get => SpriteCache.BakingTimeout;
        set => SpriteCache.BakingTimeout = value;
    }

    internal TextureAtlas Atlas { get; } = new();

    internal SpriteCache SpriteCache { get; }

    /// <summary>How many pictures had to be baked since the start, because the cache did not have them.</summary>
    public int BakedCount => baker.BakedCount;

    /// <summary>Whether there is such a picture.</summary>
    public bool Has(string key) => keys.Contains(key);

    /// <summary>
    /// Returns the picture of a key such as icon_currency/gold. A missing one gives null, and is logged once.
    /// </summary>
    /// <param name="key">Folder and name without the ending.</param>
    /// <param name="ramps">Colour ramps to swap, such as "steel>gold ruby>leaf".</param>
    public Sprite? Get(string key, string ramps = "")
    {
        if (sprites.TryGetValue((key, "", ramps), out var sprite) || Open(key) is not { } drawing)
        {
            return sprite;
        }

        if (ramps.Length > 0 && !drawing.Changes(Ramps.Swap(ramps)))
        {
            // The swap changes none of its colours, so the plain sprite is shared.
            return sprites[(key, "", ramps)] = Get(key)!;
        }

        var slice = Drawing.Numbers(drawing["slice"]) is [var left, var top, var right, var bottom]
            ? new SKRect(left, top, right, bottom)
            : (SKRect?)null;
        sprite = new Sprite(key, drawing.Box, slice, new SpriteSource(key, drawing.Stamp, null, ramps, slice is not null))
        {
            Overhang = Drawing.Numbers(drawing["overhang"]) is [var beyond] ? beyond : 0,
        };
        return sprites[(key, "", ramps)] = sprite;
    }

    /// <summary>
    /// Returns the parsed drawing of a key, to cut parts out of it. A missing one gives null, and is logged once.
    /// </summary>
    public Drawing? Open(string key)
    {
        if (!Has(key))
        {
            Log.WarningOnce($"There is no picture {key}.");
            return null;
        }

        // Held weakly: parsed drawings are many times larger than their files, and rarely needed once they are baked.
        lock (drawings)
        {
            if (drawings.TryGetValue(key, out var known) && known.TryGetTarget(out var open))
            {
                return open;
            }
        }

        try
        {
            var drawing = Drawing.Read(key, File.ReadAllBytes(Path.Combine(folder, key + ".svg")));
            lock (drawings)
            {
                drawings[key] = new WeakReference<Drawing>(drawing);
            }

            return drawing;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException or XmlException)
        {
            Log.WarningOnce($"The picture {key} cannot be read: {error.Message}");
            return null;
        }
    }

    /// <summary>
    /// Returns a sprite of some elements of a drawing, in their order, with the transforms of their ancestors.
    /// </summary>
    /// <param name="drawing">The opened drawing.</param>
    /// <param name="name">What this piece is called within the drawing; the same name gives the same sprite.</param>
    /// <param name="elements">Elements anywhere in the drawing's tree.</param>
    /// <param name="ramps">Colour ramps to swap, such as "steel>gold ruby>leaf".</param>
    /// <param name="joins">Whether it is laid side by side with others, and so ends sharply at its edges. Others fade
    /// out there, so that they can be turned.</param>
    public Sprite Cut(Drawing drawing, string name, IReadOnlyList<XElement> elements, string ramps = "", bool joins = false)
    {
        if (!sprites.TryGetValue((drawing.Key, name, ramps), out var sprite))
        {
            int[] places = [.. elements.Select(element => Array.IndexOf(drawing.Elements, element))];
            sprite = new Sprite($"{drawing.Key}#{name}", DrawingPen.Measure(drawing, elements), null,
                new SpriteSource(drawing.Key, drawing.Stamp, places, ramps, joins));
            sprites[(drawing.Key, name, ramps)] = sprite;
        }

        return sprite;
    }

    /// <summary>Bakes pictures before they are shown. Ends when all are ready.</summary>
    /// <param name="wanted">The sprites; the list is walked through over several frames.</param>
    /// <param name="size">How large they will be shown, compared to how they are drawn.</param>
    /// <param name="progress">Told how many are ready.</param>
    public async Task Prepare(IEnumerable<Sprite?> wanted, float size = 1, Action<int>? progress = null)
    {
        if (!Game.Current.Options.Draws)
        {
            return;
        }

        var budget = new FrameBudget();
        var waiting = new Queue<BakedSprite>();
        var ready = 0;

        // Nothing is prepared while frames wait for their pictures by themselves, or nobody sees them.
        foreach (var sprite in wanted.TakeWhile(_ => !SpriteCache.WaitsForAll))
        {
            if (sprite is not null)
            {
                waiting.Enqueue(SpriteCache.Prebake(sprite, size));
            }

            await budget.Yield();
        }

        while (waiting.TryPeek(out var next) && !SpriteCache.WaitsForAll)
        {
            if (next.Stage >= BakedStage.Baked)
            {
                waiting.Dequeue();
                progress?.Invoke(++ready);
            }
            else
            {
                await GameTask.NextFrame();
            }
        }
    }

    /// <summary>Bakes the pictures of these keys before they are shown.</summary>
    public Task Prepare(IEnumerable<string> wanted, float size = 1, Action<int>? progress = null) =>
        Prepare(wanted.Select(key => Get(key)), size, progress);

    /// <summary>
    /// Gives back the room that baked pictures take on the disk; they are baked anew when they are needed.
    /// </summary>
    public void ClearCache() => cache.Clear();

    public void Dispose()
    {
        Atlas.Dispose();
        baker.Dispose();
        cache.Dispose();
    }
}
