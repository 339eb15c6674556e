using System.Globalization;
using SkiaSharp;

namespace Workbench;

public sealed class GalleryCommand : ICommand
{
    private const int CaptionHeight = 22;
    private const int Gap = 8;
    private static readonly TextStyle CaptionStyle = new() { Size = 15 };

    public string Name => "gallery";

    public string Usage => "FOLDER OUT.png [--size N]";

    public string Help => "Draws all pictures of a folder of content/art on one sheet, N pixels each, with their names.";

    public int Run(Arguments arguments)
    {
        using var studio = new Studio();
        var pictures = studio.Game.Pictures;
        var folder = arguments[0].Trim('/');
        var keys = pictures.Keys.Where(key => (Path.GetDirectoryName(key) ?? "") == folder)
            .Order(StringComparer.Create(CultureInfo.InvariantCulture, CompareOptions.NumericOrdering)).ToArray();
        if (keys.Length == 0)
        {
            Console.Error.WriteLine($"There are no pictures in {folder}.");
            return 1;
        }

        var cellSize = arguments.Number("size", 160);
        var columns = Math.Clamp((int)MathF.Ceiling(MathF.Sqrt(keys.Length * 1.3f)), 1, Math.Max(1, 2000 / cellSize));
        var rows = (keys.Length + columns - 1) / columns;
        var size = new SKSizeI(columns * (cellSize + Gap) + Gap, rows * (cellSize + Gap + CaptionHeight) + Gap);
        studio.Save(arguments[1], size, 1, painter =>
        {
            painter.Fill(SKRect.Create(size.Width, size.Height), new SKColor(0xFF5A5290));
            for (var i = 0; i < keys.Length; i++)
            {
                var area = SKRect.Create(Gap + i % columns * (cellSize + Gap), Gap + i / columns * (cellSize + Gap + CaptionHeight),
                    cellSize, cellSize);
                painter.Fill(area, new SKColor(0xFF6C64A4), 8);
                if (pictures.Get(keys[i]) is { } sprite)
                {
                    // Drawn with a matrix, because drawing into a rectangle would stretch nine-slice pictures.
                    var pictureArea = area.AspectFit(sprite.Box.Size);
                    painter.Draw(sprite, Matrix3x2.CreateTranslation(-sprite.Box.Left, -sprite.Box.Top) *
                                         Matrix3x2.CreateScale(pictureArea.Width / sprite.Box.Width) *
                                         Matrix3x2.CreateTranslation(pictureArea.Left, pictureArea.Top));
                }

                var caption = TextBlock.CreateShrunk(Path.GetFileName(keys[i]), CaptionStyle, cellSize, 8);
                painter.Draw(caption, area.Left, area.Bottom);
            }
        });
        return 0;
    }
}
