using System.Xml.Linq;

namespace Engine;

/// <summary>All pictures of content/art, found by folder and name, and baked when they are first drawn.</summary>
public sealed class Pictures
{
    /// <summary>Whether there is such a picture.</summary>
    public bool Has(string key) => throw new NotImplementedException();

    /// <summary>The picture under a key such as icon_currency/gold. A missing one gives none and is logged once.</summary>
    /// <param name="key">Folder and name without the ending.</param>
    /// <param name="ramps">Colour ramps to swap, such as "steel>gold ruby>leaf".</param>
    public Sprite? Get(string key, string ramps = "") => throw new NotImplementedException();

    /// <summary>The drawing under a key, to be taken apart. A missing one gives none and is logged once.</summary>
    public Drawing? Open(string key) => throw new NotImplementedException();

    /// <summary>A sprite of some elements of a drawing, in their order, each where its ancestors put it.</summary>
    /// <param name="drawing">The opened drawing.</param>
    /// <param name="name">What this piece is called within the drawing; the same name gives the same sprite.</param>
    /// <param name="elements">Elements anywhere in the drawing's tree.</param>
    /// <param name="ramps">Colour ramps to swap, such as "steel>gold ruby>leaf".</param>
    public Sprite Cut(Drawing drawing, string name, IReadOnlyList<XElement> elements, string ramps = "") =>
        throw new NotImplementedException();
}
