using SkiaSharp;

namespace Workbench;

/// <summary>A picture that can be drawn into a file.</summary>
/// <param name="Size">The size of the picture in canvas units.</param>
/// <param name="Draw">Draws the picture, with its upper left corner at 0, 0.</param>
public sealed record Drawable(SKSize Size, Action<Painter> Draw);

/// <summary>A request to draw a picture.</summary>
/// <param name="Key">The key of the picture, such as icon_currency/gold.</param>
/// <param name="Size">The size of the file in pixels, or null for the size of the picture.</param>
public sealed record DrawableRequest(string Key, SKSizeI? Size);

/// <summary>Finds a picture to draw by its key. Each finder returns null for keys that it does not know.</summary>
public static class Drawables
{
    private static readonly Func<DrawableRequest, Drawable?>[] Finders =
    [
        FindPicture,
    ];

    public static Drawable? Find(DrawableRequest request) =>
        Finders.Select(find => find(request)).FirstOrDefault(found => found is not null);

    private static Drawable? FindPicture(DrawableRequest request)
    {
        if (!Game.Current.Pictures.Has(request.Key) || Game.Current.Pictures.Get(request.Key) is not { } sprite)
        {
            return null;
        }

        // A nine-slice picture is stretched to the requested size. Other pictures keep their proportions and are scaled
        // later.
        var size = sprite.NinePatchEdges is not null && request.Size is { } requested ? requested : sprite.Box.Size;
        return new Drawable(size, painter => painter.Draw(sprite, SKRect.Create(size)));
    }
}
