using System.Globalization;
using SkiaSharp;

namespace Engine;

/// <summary>Where the window stands and how large it is, in the desktop's own units.</summary>
internal readonly record struct WindowPlace(SKRectI Area, bool IsMaximized)
{
    public const int LeastWidth = 270;
    public const int LeastHeight = 480;

    /// <summary>The place to open at: the one that was left, if it can still be seen, or the middle of the first screen.</summary>
    /// <param name="left">What <see cref="ToString"/> gave when the game was last closed.</param>
    /// <param name="screens">The free areas of all screens, the main one first.</param>
    public static WindowPlace Choose(string? left, IReadOnlyList<SKRectI> screens)
    {
        if (Parse(left) is { } last)
        {
            foreach (var screen in screens)
            {
                // Enough of it to take hold of.
                var seen = SKRectI.Intersect(last.Area, screen);
                if (seen.Width >= LeastWidth / 2 && seen.Height >= LeastHeight / 2 && last.Area.Top >= screen.Top)
                {
                    return last;
                }
            }
        }

        var free = screens.Count > 0 ? screens[0] : new SKRectI(0, 0, 540, 960);
        var scale = Math.Min(1, Math.Min(free.Width * 0.9f / Canvas.Width, free.Height * 0.9f / Canvas.Height));
        var width = Math.Max((int)(Canvas.Width * scale), LeastWidth);
        var height = Math.Max((int)(Canvas.Height * scale), LeastHeight);
        return new WindowPlace(
            SKRectI.Create(free.MidX - (width / 2), free.MidY - (height / 2), width, height), false);
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{Area.Left} {Area.Top} {Area.Width} {Area.Height} {(IsMaximized ? 1 : 0)}");

    private static WindowPlace? Parse(string? text)
    {
        var numbers = new int[5];
        var words = text?.Split(' ') ?? [];
        for (var i = 0; i < numbers.Length; i++)
        {
            if (i >= words.Length || !int.TryParse(words[i], CultureInfo.InvariantCulture, out numbers[i]) ||
                Math.Abs((long)numbers[i]) > 100_000)
            {
                return null;
            }
        }

        return numbers is [var x, var y, >= LeastWidth and var width, >= LeastHeight and var height, var maximized]
            ? new WindowPlace(SKRectI.Create(x, y, width, height), maximized == 1)
            : null;
    }
}
