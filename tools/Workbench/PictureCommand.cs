using SkiaSharp;

namespace Workbench;

public sealed class PictureCommand : ICommand
{
    public string Name => "picture";

    public string Usage => "KEY OUT.png [--size WxH] [--state NAME] [--frames N] " + PlayerSetup.Usage;

    public string Help =>
        "Draws a picture such as icon_currency/gold, or a view or widget in all its states, for a player at the given " +
        "main quest.";

    public int Run(Arguments arguments)
    {
        var request = new DrawableRequest(arguments[0], arguments.Size("size"));
        if (Views.Has(request.Key))
        {
            var window = request.Size ?? new SKSizeI((int)Canvas.Width, (int)Canvas.Height);
            new ViewPicture(request.Key, new PlayerSetup(arguments), window)
                .Save(arguments[1], arguments.Option("state"), arguments.Number("frames", 0));
            return 0;
        }

        using var studio = new Studio();
        if (Drawables.Find(request) is not { } drawable)
        {
            Console.Error.WriteLine($"There is no picture, view or widget with the key {request.Key}.");
            return 1;
        }

        var scale = request.Size is { } size
            ? Math.Min(size.Width / drawable.Size.Width, size.Height / drawable.Size.Height)
            : 1;
        var pixels = request.Size ?? new SKSizeI(
            (int)MathF.Ceiling(drawable.Size.Width), (int)MathF.Ceiling(drawable.Size.Height));
        studio.Save(arguments[1], pixels, scale, drawable.Draw);
        return 0;
    }
}
