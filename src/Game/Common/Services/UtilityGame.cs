using Platform;
using SkiaSharp;

namespace Utils;

/// <summary>Helpers for the internet connection and for scroll views.</summary>
public static class UtilityGame
{
    /// <summary>Whether there may be internet: false only if there is certainly no connection. Sends nothing.</summary>
    public static bool CheckInternetConnection() => PlatformServices.Current.Network.IsReachable;

    /// <summary>Scrolls a node to the middle of a scroll view, as far as the ends of the content allow.</summary>
    /// <param name="scrollRect">The scroll view.</param>
    /// <param name="target">A node anywhere inside the content of the view.</param>
    /// <param name="axis">0 scrolls horizontally, 1 vertically.</param>
    /// <param name="duration">Seconds; 0 jumps.</param>
    public static void ScrollToCenter(ScrollView scrollRect, Node target, int axis, float duration)
    {
        Game.Current.Interface.UpdateLayout();
        var box = TransformBoundsTo(target, scrollRect);
        var position = scrollRect.ScrollPosition;
        position[axis] += axis == 0 ? box.MidX - scrollRect.Area.MidX : box.MidY - scrollRect.Area.MidY;
        scrollRect.ScrollTo(position, duration);
    }

    /// <summary>Returns the bounding box of a node in the coordinates of another one; empty for null.</summary>
    public static SKRect TransformBoundsTo(Node? source, Node target)
    {
        if (source is null)
        {
            return SKRect.Empty;
        }

        var area = source.Area;
        var box = new SKRect(float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);
        IncludePoint(area.Left, area.Top);
        IncludePoint(area.Right, area.Top);
        IncludePoint(area.Left, area.Bottom);
        IncludePoint(area.Right, area.Bottom);
        return box;

        void IncludePoint(float x, float y)
        {
            var corner = target.FromCanvas(source.ToCanvas(new(x, y)));
            box = new SKRect(Math.Min(box.Left, corner.X), Math.Min(box.Top, corner.Y),
                Math.Max(box.Right, corner.X), Math.Max(box.Bottom, corner.Y));
        }
    }

    /// <summary>Whether an item lies completely between two x coordinates of the canvas.</summary>
    public static bool IsItemVisibleInScroll(float viewportMinX, float viewportMaxX, Node item) =>
        item.ToCanvas(default).X >= viewportMinX && item.ToCanvas(item.Extent).X <= viewportMaxX;
}
