using System.Xml.Linq;
using SkiaSharp;

namespace Engine;

/// <summary>All pictures of content/art, found by folder and name, and baked when they are first drawn.</summary>
public sealed class Pictures
{
    private readonly string folder;
    private readonly HashSet<string> keys;
    private readonly Dictionary<string, Drawing?> drawings = [];
    private readonly Dictionary<(string Key, string Piece, string Ramps), Sprite> sprites = [];

    /// <param name="contentFolder">The folder that holds the folder art.</param>
    public Pictures(string contentFolder)
    {
        folder = Path.Combine(contentFolder, "art");
        keys = !Directory.Exists(folder) ? [] : Directory.EnumerateFiles(folder, "*.svg", SearchOption.AllDirectories)
            .Select(file => Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/')).ToHashSet();
    }

    /// <summary>The keys of all pictures there are.</summary>
    public IReadOnlyCollection<string> Keys => keys;

    /// <summary>Whether there is such a picture.</summary>
    public bool Has(string key) => keys.Contains(key);

    /// <summary>The picture under a key such as icon_currency/gold. A missing one gives none and is logged once.</summary>
    /// <param name="key">Folder and name without the ending.</param>
    /// <param name="ramps">Colour ramps to swap, such as "steel>gold ruby>leaf".</param>
    public Sprite? Get(string key, string ramps = "")
    {
        if (sprites.TryGetValue((key, "", ramps), out var sprite) || Open(key) is not { } drawing)
        {
            return sprite;
        }

        var slice = Drawing.Numbers(drawing["slice"]) is [var left, var top, var right, var bottom]
            ? new SKRect(left, top, right, bottom)
            : (SKRect?)null;
        return sprites[(key, "", ramps)] = Make(drawing, key, drawing.Box, slice, null, ramps);
    }

    /// <summary>The drawing under a key, to be taken apart. A missing one gives none and is logged once.</summary>
    public Drawing? Open(string key)
    {
        if (drawings.TryGetValue(key, out var drawing))
        {
            return drawing;
        }

        if (!Has(key))
        {
            Log.Once($"There is no picture {key}.");
            return null;
        }

        try
        {
            using var file = File.OpenRead(Path.Combine(folder, key + ".svg"));
            drawing = Drawing.Read(key, file);
        }
        catch (Exception error) when (error is IOException or InvalidDataException or System.Xml.XmlException)
        {
            Log.Once($"The picture {key} cannot be read: {error.Message}");
        }

        return drawings[key] = drawing;
    }

    /// <summary>A sprite of some elements of a drawing, in their order, each where its ancestors put it.</summary>
    /// <param name="drawing">The opened drawing.</param>
    /// <param name="name">What this piece is called within the drawing; the same name gives the same sprite.</param>
    /// <param name="elements">Elements anywhere in the drawing's tree.</param>
    /// <param name="ramps">Colour ramps to swap, such as "steel>gold ruby>leaf".</param>
    public Sprite Cut(Drawing drawing, string name, IReadOnlyList<XElement> elements, string ramps = "")
    {
        if (!sprites.TryGetValue((drawing.Key, name, ramps), out var sprite))
        {
            var box = DrawingPen.Measure(drawing, elements);
            sprite = Make(drawing, $"{drawing.Key}#{name}", box, null, elements, ramps);
            sprites[(drawing.Key, name, ramps)] = sprite;
        }

        return sprite;
    }

    private static Sprite Make(Drawing drawing, string name, SKRect box, SKRect? slice,
        IReadOnlyList<XElement>? elements, string ramps)
    {
        var swap = Ramps.Swap(ramps);
        return new Sprite(name, box, slice,
            (canvas, mirrored) => new DrawingPen(drawing, canvas, swap, elements).Draw(mirrored));
    }
}
