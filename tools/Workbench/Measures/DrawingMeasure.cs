/*
 * Times the painting of the same swaying figure parts twice, first on a canvas in memory and then
 * on the graphics card. Run starts both passes, and Measure does the work for each: it gets the
 * canvas, an optional graphics context and an action that shows the finished frame. GetFigureParts
 * supplies the sprites from hero and pet drawings. Each pass builds its own Pictures in a new
 * cache folder, so neither starts with files that the other one has cached.
 */
using System.Diagnostics;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Workbench;

/// <summary>
/// Measures the drawing of a large battle: 720 parts of figures on the whole canvas, all of which rotate.
/// </summary>
internal static class DrawingMeasure
{
    private const int PartCount = 720;
    private const int WarmUpFrames = 100;
    private const int MeasuredFrames = 300;

    public static void Run()
    {
        using (var surface = SKSurface.Create(new SKImageInfo((int)Canvas.Width, (int)Canvas.Height)))
        {
            Measure("in memory", surface.Canvas, null, static () => { });
        }

        MeasureOnGraphicsCard();
    }

    private static unsafe void MeasureOnGraphicsCard()
    {
        GlScreen.SetAttributes();
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            Console.WriteLine($"  no window: {SDL_GetError()}");
            return;
        }

        var window = SDL_CreateWindow("Workbench", (int)Canvas.Width, (int)Canvas.Height, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        if (window is null || GlScreen.Open(window) is not { } screen)
        {
            Console.WriteLine($"  no graphics card: {SDL_GetError()}");
        }
        else
        {
            screen.Resize(new SKSizeI((int)Canvas.Width, (int)Canvas.Height));
            Measure("on the graphics card", screen.Canvas, screen.Context, screen.Present);
            // The screen was opened on this window, so it is released before the window is
            // destroyed.
            screen.Dispose();
        }

        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    private static void Measure(string target, SKCanvas canvas, GRContext? context, Action showFrame)
    {
        var cache = Directory.CreateTempSubdirectory("workbench");
        using (var pictures = new Pictures(ContentFolder.Find(), cache.FullName))
        {
            pictures.BakingTimeout = TimeSpan.FromMilliseconds(6);
            var parts = GetFigureParts(pictures);
            var painter = new Painter(pictures);
            var frameTimes = new double[MeasuredFrames];
            var allocatedBytes = 0L;
            for (var frame = -WarmUpFrames; frame < MeasuredFrames; frame++)
            {
                // Takes the reading once, when the warm-up ends, so that its allocations do not
                // count.
                allocatedBytes = frame == 0 ? GC.GetAllocatedBytesForCurrentThread() : allocatedBytes;
                var start = Stopwatch.GetTimestamp();
                canvas.Clear(SKColors.DarkSlateBlue);
                painter.Begin(canvas, context, 1);
                for (var i = 0; i < PartCount; i++)
                {
                    // Sways each part by at most 0.1 radians around (200, 300), then halves and
                    // moves it. Integer division puts eight successive parts in one place: parts 0
                    // to 7 at (0, 0), 8 to 15 at (97, 53), and 80 to 87 at (70, 530), because 970
                    // wraps at 900.
                    var transform = Matrix3x2.CreateRotation(0.1f * MathF.Sin(0.1f * (frame + i)), new Vector2(200, 300)) *
                                Matrix3x2.CreateScale(0.5f) * Matrix3x2.CreateTranslation(i / 8 * 97 % 900, i / 8 * 53 % 1600);
                    painter.Draw(parts[i % parts.Count], transform);
                }

                painter.End();
                showFrame();
                // Warm-up frames have negative numbers and land in slot 0, which frame 0 then
                // overwrites, so just the 300 measured times remain.
                frameTimes[Math.Max(frame, 0)] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            }

            allocatedBytes = GC.GetAllocatedBytesForCurrentThread() - allocatedBytes;
            // Sorting puts the best time at index 0 and the median at index 150.
            Array.Sort(frameTimes);
            Console.WriteLine(
                $"  {PartCount} parts {target}: {frameTimes[MeasuredFrames / 2]:0.0} ms per frame, at best {frameTimes[0]:0.0}, " +
                $"{allocatedBytes / MeasuredFrames} bytes allocated, " +
                $"{pictures.Atlas.PageCount} atlases of {pictures.Atlas.Bytes / 1e6:0} MB");
        }

        cache.Delete(true);
    }

    private static List<Sprite> GetFigureParts(Pictures pictures)
    {
        var parts = new List<Sprite>();
        // Sorting the keys keeps the choice of parts the same from run to run, as Measure draws
        // the first 720 of them, or starts over when there are fewer.
        foreach (var key in pictures.Keys.Where(key => key.StartsWith("heroes/") || key.StartsWith("pets/")).Order())
        {
            var drawing = pictures.Open(key)!;
            parts.AddRange(drawing.Root.Elements().Where(element => element.Attribute("data-part") is not null)
                .Select(element => pictures.GetPart(drawing, element.Attribute("data-part")!.Value, [element])));
        }

        return parts;
    }
}
