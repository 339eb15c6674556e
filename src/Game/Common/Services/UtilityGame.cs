using Platform;
using SkiaSharp;

namespace Utils;

/// <summary>Small questions that many features ask, and small services that many lists need.</summary>
public static class UtilityGame
{
    /// <summary>False only when the machine knows that it has no network. Sends nothing.</summary>
    public static bool CheckInternetConnection() => PlatformServices.Current.Network.IsReachable;

    /// <summary>Brings something inside a scroll view to its middle, as far as the view's ends allow.</summary>
    /// <param name="scrollRect">The view.</param>
    /// <param name="target">What lies anywhere inside its content.</param>
    /// <param name="axis">0 moves to the side, 1 up or down.</param>
    /// <param name="duration">Seconds; 0 jumps.</param>
    public static void ScrollToCenter(Scroll scrollRect, Node target, int axis, float duration)
    {
        Game.Current.Interface.Settle();
        var box = TransformBoundsTo(target, scrollRect);
        var place = scrollRect.At;
        place[axis] += axis == 0 ? box.MidX - scrollRect.Area.MidX : box.MidY - scrollRect.Area.MidY;
        scrollRect.ScrollTo(place, duration);
    }

    /// <summary>The box that a node covers, seen from another one. None covers nothing.</summary>
    public static SKRect TransformBoundsTo(Node? source, Node target)
    {
        if (source is null)
        {
            return SKRect.Empty;
        }

        var area = source.Area;
        var box = new SKRect(float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);
        Cover(area.Left, area.Top);
        Cover(area.Right, area.Top);
        Cover(area.Left, area.Bottom);
        Cover(area.Right, area.Bottom);
        return box;

        void Cover(float x, float y)
        {
            var corner = target.FromCanvas(source.ToCanvas(new(x, y)));
            box = new SKRect(Math.Min(box.Left, corner.X), Math.Min(box.Top, corner.Y),
                Math.Max(box.Right, corner.X), Math.Max(box.Bottom, corner.Y));
        }
    }

    /// <summary>Whether an item lies wholly between two edges of the canvas, the edges included.</summary>
    public static bool IsItemVisibleInScroll(float viewportMinX, float viewportMaxX, Node item) =>
        item.ToCanvas(default).X >= viewportMinX && item.ToCanvas(item.Extent).X <= viewportMaxX;
}
