using SkiaSharp;

namespace Workbench;

/// <summary>Something that can be drawn into a file: its size in units, and how it is drawn.</summary>
public sealed record Exhibit(SKSize Size, Action<Painter> Draw);

/// <summary>What to draw: a key, the size of the file in pixels if given, and a language.</summary>
public sealed record ExhibitRequest(string Key, SKSizeI? Size, string Language);

/// <summary>Finds what can be drawn by its key. Each finder returns null for keys that it does not know.</summary>
public static class Exhibits
{
    private static readonly Func<ExhibitRequest, Exhibit?>[] Finders =
    [
        FindPicture,
    ];

    public static Exhibit? Find(ExhibitRequest request) =>
        Finders.Select(find => find(request)).FirstOrDefault(found => found is not null);

    private static Exhibit? FindPicture(ExhibitRequest request)
    {
        if (!Game.Current.Pictures.Has(request.Key) || Game.Current.Pictures.Get(request.Key) is not { } sprite)
        {
            return null;
        }

        // A nine-slice picture is stretched to the wanted size. Others keep their shape and are scaled later.
        var size = sprite.Slice is not null && request.Size is { } wanted ? wanted : sprite.Box.Size;
        return new Exhibit(size, painter => painter.Draw(sprite, SKRect.Create(size)));
    }
}
