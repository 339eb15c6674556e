using System.Globalization;
using SkiaSharp;

namespace Engine;

/// <summary>Where the window stands and how large it is, in the desktop's own units.</summary>
internal readonly record struct WindowPlace(SKRectI Area, bool IsMaximized)
{
    public const int MinWidth = 270;
    public const int MinHeight = 480;

    /// <summary>The size that the player chose, if the screens have no room for it now; else null.</summary>
    public SKSizeI? Wanted { get; init; }

    /// <summary>
    /// The place to open at: where it was left, as far as the screens allow it now, or the middle of the first one.
    /// </summary>
    /// <param name="left">What <see cref="ToString"/> gave when the game was last closed.</param>
    /// <param name="screens">The free areas of all screens, the main one first.</param>
    public static WindowPlace Choose(string? left, IReadOnlyList<SKRectI> screens)
    {
        if (Parse(left) is { } last && screens.Count > 0)
        {
            var size = last.Wanted ?? last.Area.Size;
            var area = Fit(SKRectI.Create(last.Area.Location, size), screens.MaxBy(screen => Shared(screen, last.Area)));
            return last with { Area = area, Wanted = area.Size == size ? null : size };
        }

        var free = screens.Count > 0 ? screens[0] : new SKRectI(0, 0, 540, 960);
        var scale = Math.Min(1, Math.Min(free.Width * 0.9f / Canvas.Width, free.Height * 0.9f / Canvas.Height));
        var width = Math.Max((int)(Canvas.Width * scale), MinWidth);
        var height = Math.Max((int)(Canvas.Height * scale), MinHeight);
        return new WindowPlace(
            SKRectI.Create(free.MidX - (width / 2), free.MidY - (height / 2), width, height), false);
    }

    /// <summary>The place after the player or the system has moved the window there.</summary>
    public WindowPlace MovedTo(SKRectI area) => new(area, false) { Wanted = area.Size == Area.Size ? Wanted : null };

    /// <summary>Returns the place after the window was maximised, or moved to another screen while it was.</summary>
    /// <param name="filled">The area that the maximised window covers.</param>
    public WindowPlace MaximizedOn(SKRectI filled) => this with
    {
        IsMaximized = true,
        Area = filled.Contains(Area.MidX, Area.MidY)
            ? Area
            : SKRectI.Create(filled.MidX - (Area.Width / 2), filled.MidY - (Area.Height / 2), Area.Width, Area.Height),
    };

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{Area.Left} {Area.Top} {Area.Width} {Area.Height} {(IsMaximized ? 1 : 0)}") +
        (Wanted is { } size ? string.Create(CultureInfo.InvariantCulture, $" {size.Width} {size.Height}") : "");

    private static long Shared(SKRectI screen, SKRectI area)
    {
        var shared = SKRectI.Intersect(screen, area);
        return (long)shared.Width * shared.Height;
    }

    /// <summary>Shrinks an area, without changing its shape, and moves it until a screen shows all of it.</summary>
    private static SKRectI Fit(SKRectI area, SKRectI screen)
    {
        if (screen.Contains(area))
        {
            return area;
        }

        // Leaves room for the title bar, which lies outside of the area.
        screen.Top += screen.Height / 20;
        var scale = Math.Min(1, Math.Min(screen.Width / (float)area.Width, screen.Height / (float)area.Height));
        var width = Math.Max((int)(area.Width * scale), MinWidth);
        var height = Math.Max((int)(area.Height * scale), MinHeight);
        return SKRectI.Create(
            Math.Max(Math.Min(area.Left, screen.Right - width), screen.Left),
            Math.Max(Math.Min(area.Top, screen.Bottom - height), screen.Top), width, height);
    }

    private static WindowPlace? Parse(string? text)
    {
        var numbers = new List<int>();
        foreach (var word in text?.Split(' ') ?? [])
        {
            if (!int.TryParse(word, CultureInfo.InvariantCulture, out var number) || Math.Abs((long)number) > 100_000)
            {
                return null;
            }

            numbers.Add(number);
        }

        return numbers is [var x, var y, >= MinWidth and var width, >= MinHeight and var height, var maximized, .. var more]
            ? new WindowPlace(SKRectI.Create(x, y, width, height), maximized == 1)
            {
                Wanted = more is [>= MinWidth and var wide, >= MinHeight and var high] ? new SKSizeI(wide, high) : null,
            }
            : null;
    }
}
