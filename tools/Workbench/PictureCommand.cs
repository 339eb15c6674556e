using SkiaSharp;

namespace Workbench;

public sealed class PictureCommand : ICommand
{
    public string Name => "picture";

    public string Usage => "KEY OUT.png [--size WxH] [--state NAME] [--frames N] " + Visitor.Usage;

    public string Help =>
        "Draws a picture such as icon_currency/gold, or a view or widget in all its states, for a player at the given " +
        "main quest.";

    public int Run(Arguments arguments)
    {
        var request = new ExhibitRequest(arguments[0], arguments.Size("size"), arguments.Option("lang") ?? "en");
        if (Views.Has(request.Key))
        {
            var window = request.Size ?? new SKSizeI((int)Canvas.Width, (int)Canvas.Height);
            new ViewPicture(request.Key, new Visitor(arguments), window)
                .Save(arguments[1], arguments.Option("state"), arguments.Number("frames", 0));
            return 0;
        }

        using var studio = new Studio();
        if (Exhibits.Find(request) is not { } exhibit)
        {
            Console.Error.WriteLine($"There is no picture, view or widget with the key {request.Key}.");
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
}
