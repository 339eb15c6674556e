using System.Globalization;
using System.IO.Hashing;
using System.Xml.Linq;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A parsed SVG file of content/art, from which pictures, parts of figures and effects are rasterised.
/// </summary>
/// <remarks>content/art/README.md describes the attributes that drawings have, such as data-pivot.</remarks>
public sealed class Drawing
{
    private readonly Dictionary<string, XElement> elementsById = [];

    internal Drawing(string key, XElement root, SKRect box, string fileHash = "")
    {
        Key = key;
        FileHash = fileHash;
        Root = root;
        Box = box;
        Elements = [.. root.DescendantsAndSelf()];
        foreach (var element in Elements)
        {
            if ((string?)element.Attribute("id") is { } id)
            {
                elementsById.TryAdd(id, element);
            }
        }
    }

    public string Key { get; }

    /// <summary>The view box, which is the area of the picture in the drawing's units.</summary>
    public SKRect Box { get; }

    /// <summary>The root element. It must not be changed, because other threads read it too.</summary>
    public XElement Root { get; }

    /// <summary>The value of the attribute data-NAME of the root, or null.</summary>
    public string? this[string name] => (string?)Root.Attribute("data-" + name);

    /// <summary>A hash of the file, which tells its versions apart.</summary>
    internal string FileHash { get; }

    /// <summary>All elements, in the order of the file.</summary>
    internal XElement[] Elements { get; }

    internal static Drawing Read(string key, byte[] file)
    {
        var root = XElement.Load(new MemoryStream(file));
        StyleSheet.Apply(key, root);
        var box = ParseNumbers((string?)root.Attribute("viewBox"));
        return box.Length == 4
            ? new Drawing(key, root, SKRect.Create(box[0], box[1], box[2], box[3]), Convert.ToHexString(XxHash128.Hash(file)))
            : throw new InvalidDataException("the drawing has no view box");
    }

    /// <summary>Returns the element with an id, or null.</summary>
    internal XElement? Find(string id) => elementsById.GetValueOrDefault(id);

    /// <summary>
    /// Whether replacing these colours can change the drawing. Always true for a drawing with style attributes, which
    /// are not read here.
    /// </summary>
    internal bool IsChangedBy(Dictionary<SKColor, SKColor> colorReplacements) =>
        Elements.Attributes().Any(attribute => attribute.Name.LocalName switch
        {
            "fill" or "stroke" or "stop-color" =>
                CssColor.Read(attribute.Value) is { } color && colorReplacements.TryGetValue(color, out var other) && other != color,
            "style" => true,
            _ => false,
        });

    /// <summary>
    /// Reads a list of numbers such as "0 -40 400 440". Returns an empty one if the text is anything else.
    /// </summary>
    internal static float[] ParseNumbers(string? text)
    {
        var parts = (text ?? "").Split([' ', ',', '\n', '\r', '\t'], StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[parts.Length];
        for (var i = 0; i < parts.Length; i++)
        {
            if (!TryParseNumber(parts[i], out numbers[i]))
            {
                return [];
            }
        }

        return numbers;
    }

    /// <summary>Reads a number such as 12.5 or 12.5px.</summary>
    internal static bool TryParseNumber(ReadOnlySpan<char> text, out float number) => float.TryParse(
        text.EndsWith("px") ? text[..^2] : text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);
}
