using SkiaSharp;

namespace Workbench;

/// <summary>Something that can be drawn to a picture: its size in units, and how.</summary>
public sealed record Exhibit(SKSize Size, Action<Painter> Draw);

/// <summary>What is wanted: a key, the size of the picture in pixels if given, and a language.</summary>
public sealed record ExhibitRequest(string Key, SKSizeI? Size, string Language);

/// <summary>All that can be drawn, found by key. Each finder answers for its own kind of keys, or gives none.</summary>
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

        // A picture with slices is stretched to the wanted size; another is drawn larger.
        var size = sprite.Slice is not null && request.Size is { } wanted ? wanted : sprite.Box.Size;
        return new Exhibit(size, painter => painter.Draw(sprite, SKRect.Create(size)));
    }
}
