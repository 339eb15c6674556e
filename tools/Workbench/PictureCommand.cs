using Engine;
using SkiaSharp;

namespace Workbench;

public sealed class PictureCommand : ICommand
{
    public string Name => "picture";

    public string Usage => "KEY OUT.png [--size WxH] [--lang en] [--frames 2]";

    public string Help => "Draws whatever has this key, such as icon_currency/gold, or a view in a window of that size.";

    public int Run(Arguments arguments)
    {
        var request = new ExhibitRequest(arguments[0], arguments.Size("size"), arguments.Option("lang") ?? "en");
        if (Views.Find(request.Key) is { } make)
        {
            DrawView(make, request.Language, arguments[1], request.Size ?? new SKSizeI((int)Canvas.Width, (int)Canvas.Height),
                arguments.Number("frames", 2));
            return 0;
        }

        using var studio = new Studio();
        if (Exhibits.Find(request) is not { } exhibit)
        {
            Console.Error.WriteLine($"Nothing has the key {request.Key}.");
            return 1;
        }

        var scale = request.Size is { } size
            ? Math.Min(size.Width / exhibit.Size.Width, size.Height / exhibit.Size.Height)
            : 1;
        var pixels = request.Size ?? new SKSizeI(
            (int)MathF.Ceiling(exhibit.Size.Width), (int)MathF.Ceiling(exhibit.Size.Height));
        studio.Save(arguments[1], pixels, scale, exhibit.Draw);
        return 0;
    }

    // In a window of that size: another shape shows what lies around the canvas.
    private static void DrawView(Func<Node> make, string language, string file, SKSizeI size,
        int frames)
    {
        var device = Directory.CreateTempSubdirectory("workbench");
        var shown = Task.CompletedTask;
        using (var host = new PictureHost(
            new GameOptions { DataFolder = device.FullName, ContentFolder = ContentFolder.Find(), Seed = 1 },
            _ => shown = Views.Show(make, language), size.Width, size.Height))
        {
            while (!shown.IsCompleted)
            {
                Thread.Sleep(1);
                host.Frames();
            }

            shown.GetAwaiter().GetResult();
            host.Frames(frames);
            host.Save(file);
        }

        device.Delete(true);
    }
}
