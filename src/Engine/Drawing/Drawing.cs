using System.Xml.Linq;
using SkiaSharp;

namespace Engine;

/// <summary>An SVG file in the toy-group form, opened to be taken apart: figures into parts, effects into stages.</summary>
public sealed class Drawing
{
    internal Drawing(string key, XElement root, SKRect box)
    {
        Key = key;
        Root = root;
        Box = box;
    }

    public string Key { get; }

    /// <summary>The drawing's view box.</summary>
    public SKRect Box { get; }

    public XElement Root { get; }

    /// <summary>The value of data-NAME on the root, or none.</summary>
    public string? this[string name] => (string?)Root.Attribute("data-" + name);
}
