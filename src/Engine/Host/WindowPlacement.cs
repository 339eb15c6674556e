using System.Globalization;
using SkiaSharp;

namespace Engine;

/// <summary>The position and size of the window, in the desktop's own units.</summary>
/// <remarks>
/// <see cref="ToString"/> writes it for the preferences as whole numbers with spaces between them: left, top, width,
/// height, 1 if the window is maximised or else 0, and then, only if there is one, the width and height of
/// <see cref="ChosenSize"/>. The first four are those of the window when it is not maximised.
/// </remarks>
internal readonly record struct WindowPlacement(SKRectI Area, bool IsMaximized)
{
    public const int MinWidth = 270;
    public const int MinHeight = 480;

    /// <summary>The size that the player chose, if it is too large for the present screens; else null.</summary>
    public SKSizeI? ChosenSize { get; init; }

    /// <summary>
    /// Returns the place at which to open the window: the saved one, moved and shrunk to fit the present screens, or
    /// else the middle of the main screen.
    /// </summary>
    /// <param name="savedPlace">The text from <see cref="ToString"/> when the window was last moved, or null.</param>
    /// <param name="screens">The usable areas of all screens, the main one first.</param>
    public static WindowPlacement Choose(string? savedPlace, IReadOnlyList<SKRectI> screens)
    {
        if (Parse(savedPlace) is { } savedPlacement && screens.Count > 0)
        {
            var size = savedPlacement.ChosenSize ?? savedPlacement.Area.Size;
            var nearestScreen = screens.MaxBy(screen => GetOverlap(screen, savedPlacement.Area));
            var area = Fit(SKRectI.Create(savedPlacement.Area.Location, size), nearestScreen);
            return savedPlacement with { Area = area, ChosenSize = area.Size == size ? null : size };
        }

        var screen = screens.Count > 0 ? screens[0] : new SKRectI(0, 0, 540, 960);
        var scale = Math.Min(1, Math.Min(screen.Width * 0.9f / Canvas.Width, screen.Height * 0.9f / Canvas.Height));
        var width = Math.Max((int)(Canvas.Width * scale), MinWidth);
        var height = Math.Max((int)(Canvas.Height * scale), MinHeight);
        return new WindowPlacement(
            SKRectI.Create(screen.MidX - (width / 2), screen.MidY - (height / 2), width, height), false);
    }

    /// <summary>Returns the place after the player or the system has moved the window or changed its size.</summary>
    public WindowPlacement MovedTo(SKRectI area) => new(area, false) { ChosenSize = area.Size == Area.Size ? ChosenSize : null };

    /// <summary>Returns the place after the window was maximised, or moved to another screen while it was.</summary>
    /// <param name="maximizedArea">The area that the maximised window covers.</param>
    public WindowPlacement MaximizedOn(SKRectI maximizedArea) => this with
    {
        IsMaximized = true,
        Area = maximizedArea.Contains(Area.MidX, Area.MidY)
            ? Area
            : SKRectI.Create(maximizedArea.MidX - (Area.Width / 2), maximizedArea.MidY - (Area.Height / 2), Area.Width, Area.Height),
    };

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{Area.Left} {Area.Top} {Area.Width} {Area.Height} {(IsMaximized ? 1 : 0)}") +
        (ChosenSize is { } size ? string.Create(CultureInfo.InvariantCulture, $" {size.Width} {size.Height}") : "");

    private static long GetOverlap(SKRectI screen, SKRectI area)
    {
        var overlap = SKRectI.Intersect(screen, area);
        return (long)overlap.Width * overlap.Height;
    }

    /// <summary>Shrinks an area in proportion, and moves it, so that a screen shows all of it.</summary>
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

    private static WindowPlacement? Parse(string? text)
    {
        var numbers = new List<int>();
        foreach (var part in text?.Split(' ') ?? [])
        {
            if (!int.TryParse(part, CultureInfo.InvariantCulture, out var number) || Math.Abs((long)number) > 100_000)
            {
                return null;
            }

            numbers.Add(number);
        }

        return numbers is [var x, var y, >= MinWidth and var width, >= MinHeight and var height, var maximized, .. var chosenSize]
            ? new WindowPlacement(SKRectI.Create(x, y, width, height), maximized == 1)
            {
                ChosenSize = chosenSize is [>= MinWidth and var chosenWidth, >= MinHeight and var chosenHeight]
                    ? new SKSizeI(chosenWidth, chosenHeight)
                    : null,
            }
            : null;
    }
}
