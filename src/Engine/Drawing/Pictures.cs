using System.Xml;
using System.Xml.Linq;
using SkiaSharp;

namespace Engine;

/// <summary>
/// All pictures of content/art, found by folder and name, and rasterised ("baked") when they are first drawn.
/// </summary>
/// <remarks>
/// How a picture gets onto the screen:
/// <list type="number">
/// <item><see cref="Get"/> returns a <see cref="Sprite"/>, which has the size of the picture, but no pixels yet.</item>
/// <item>When <see cref="Painter"/> draws it, <see cref="SpriteCache"/> looks for pixels in the scale that is needed.
/// If there are none, it has them baked in the background, and returns those of another scale until then. A small
/// picture that has no pixels at all is baked at once, as long as the frame has time left.</item>
/// <item><see cref="SpriteBaker"/> reads the pixels from the <see cref="SpriteDiskCache"/>. If they are not there, it
/// rasterises the drawing (<see cref="BakedPixels"/>) and writes them there.</item>
/// <item><see cref="TextureAtlas"/> places the pixels on a page, a texture that many pictures share, so that
/// <see cref="SpriteBatch"/> can draw them with one call.</item>
/// <item>Pixels that have not been drawn for some seconds are removed from their page.</item>
/// </list>
/// </remarks>
public sealed class Pictures : IDisposable
{
    private readonly string folder;
    private readonly HashSet<string> keys;
    private readonly Dictionary<string, WeakReference<Drawing>> drawings = [];

    // The piece is the name of a part that was cut out, and empty for a whole picture.
    private readonly Dictionary<(string Key, string Piece, string Ramps), Sprite> sprites = [];
    private readonly SpriteDiskCache cache;
    private readonly SpriteBaker baker;

    /// <param name="contentFolder">The folder that holds the folder art.</param>
    /// <param name="cacheFolder">The folder of the cache on the disk.</param>
    public Pictures(string contentFolder, string cacheFolder)
    {
        folder = Path.Combine(contentFolder, "art");
        keys = !Directory.Exists(folder) ? [] : Directory.EnumerateFiles(folder, "*.svg", SearchOption.AllDirectories)
            .Select(file => Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/')).ToHashSet();
        cache = new SpriteDiskCache(cacheFolder);
        baker = new SpriteBaker(Open, cache);
        SpriteCache = new SpriteCache(baker, Atlas);
    }

    /// <summary>The keys of all pictures.</summary>
    public IReadOnlyCollection<string> Keys => keys;

    /// <summary>
    /// How long a frame may wait for pictures that were never shown before. The rest appears in later frames.
    /// </summary>
    /// <remarks>With null, each frame waits for all its pictures, as hosts that draw single frames need it.</remarks>
    public TimeSpan? BakingTimeout
    {
        get => SpriteCache.BakingTimeout;
        set => SpriteCache.BakingTimeout = value;
    }

    internal TextureAtlas Atlas { get; } = new();

    internal SpriteCache SpriteCache { get; }

    /// <summary>How many pictures had to be baked since the start, because the cache did not have them.</summary>
    public int BakedCount => baker.BakedCount;

    /// <summary>Whether there is a picture with this key.</summary>
    public bool Has(string key) => keys.Contains(key);

    /// <summary>
    /// Returns the picture of a key such as icon_currency/gold, or null if there is none, which is logged once.
    /// </summary>
    /// <param name="key">The folder and the name without the ending.</param>
    /// <param name="ramps">Colour ramps to swap, such as "steel>gold ruby>leaf".</param>
    public Sprite? Get(string key, string ramps = "")
    {
        if (sprites.TryGetValue((key, "", ramps), out var sprite) || Open(key) is not { } drawing)
        {
            return sprite;
        }

        if (ramps.Length > 0 && !drawing.IsChangedBy(Ramps.ParseSwap(ramps)))
        {
            // The drawing has none of the colours to swap, so the plain sprite is used.
            return sprites[(key, "", ramps)] = Get(key)!;
        }

        var slice = Drawing.ParseNumbers(drawing["slice"]) is [var left, var top, var right, var bottom]
            ? new SKRect(left, top, right, bottom)
            : (SKRect?)null;
        sprite = new Sprite(key, drawing.Box, slice, new SpriteSource(key, drawing.FileHash, null, ramps, slice is not null))
        {
            Overhang = Drawing.ParseNumbers(drawing["overhang"]) is [var beyond] ? beyond : 0,
        };
        return sprites[(key, "", ramps)] = sprite;
    }

    /// <summary>
    /// Returns the parsed drawing of a key, to cut parts out of it, or null if there is none, which is logged once.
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
            if (drawings.TryGetValue(key, out var reference) && reference.TryGetTarget(out var parsed))
            {
                return parsed;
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
    /// <param name="name">A name for these elements. The same name returns the same sprite.</param>
    /// <param name="elements">Elements anywhere in the drawing's tree.</param>
    /// <param name="ramps">Colour ramps to swap, such as "steel>gold ruby>leaf".</param>
    /// <param name="isTile">Whether the sprite joins others side by side, and so needs sharp edges. Other sprites have
    /// soft edges, so that they can be rotated.</param>
    public Sprite GetPart(Drawing drawing, string name, IReadOnlyList<XElement> elements, string ramps = "", bool isTile = false)
    {
        if (!sprites.TryGetValue((drawing.Key, name, ramps), out var sprite))
        {
            int[] indices = [.. elements.Select(element => Array.IndexOf(drawing.Elements, element))];
            sprite = new Sprite($"{drawing.Key}#{name}", DrawingPen.Measure(drawing, elements), null,
                new SpriteSource(drawing.Key, drawing.FileHash, indices, ramps, isTile));
            sprites[(drawing.Key, name, ramps)] = sprite;
        }

        return sprite;
    }

    /// <summary>Bakes pictures before they are shown. Ends when all are ready.</summary>
    /// <param name="pictures">The pictures. They are enumerated over several frames.</param>
    /// <param name="magnification">The factor by which they will be shown larger than they were drawn.</param>
    /// <param name="progress">Called with the number of pictures that are ready.</param>
    public async Task Preload(IEnumerable<Sprite?> pictures, float magnification = 1, Action<int>? progress = null)
    {
        if (!Game.Current.Options.Draws)
        {
            return;
        }

        var budget = new FrameBudget();
        var pendingSprites = new Queue<BakedSprite>();
        var readyCount = 0;

        // While frames wait for all their pictures, nothing has to be prepared.
        foreach (var sprite in pictures.TakeWhile(_ => !SpriteCache.WaitsForAllPictures))
        {
            if (sprite is not null)
            {
                pendingSprites.Enqueue(SpriteCache.Prebake(sprite, magnification));
            }

            await budget.Yield();
        }

        while (pendingSprites.TryPeek(out var nextSprite) && !SpriteCache.WaitsForAllPictures)
        {
            if (nextSprite.Stage >= BakedStage.Baked)
            {
                pendingSprites.Dequeue();
                progress?.Invoke(++readyCount);
            }
            else
            {
                await GameTask.NextFrame();
            }
        }
    }

    /// <summary>Bakes the pictures of these keys before they are shown.</summary>
    public Task Preload(IEnumerable<string> pictures, float magnification = 1, Action<int>? progress = null) =>
        Preload(pictures.Select(key => Get(key)), magnification, progress);

    /// <summary>Empties the cache on the disk. Its pictures are baked again when they are needed.</summary>
    public void ClearCache() => cache.Clear();

    public void Dispose()
    {
        Atlas.Dispose();
        baker.Dispose();
        cache.Dispose();
    }
}
