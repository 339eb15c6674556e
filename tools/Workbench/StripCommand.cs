using System.Numerics;
using Engine;
using SkiaSharp;

namespace Workbench;

/// <summary>Shows a motion as a film strip: moments at equal distances, one row for each motion.</summary>
public sealed class StripCommand : ICommand
{
    private static readonly SKColor Backdrop = new(0xFFDDEBC8);
    private static readonly SKColor Path = new(0xFFF1E7C6);

    public string Name => "strip";

    public string Usage => "FIGURE MOTION[,MOTION...] OUT.png [--facing left] [--skin RAMPS] [--count 12] [--size 200]";

    public string Help => "Draws a motion of a figure as a film strip. Motions joined by + run into each other.";

    public int Run(Arguments arguments)
    {
        using var studio = new Studio();
        var key = Find(studio.Game.Pictures, arguments[0]);
        var count = arguments.Number("count", 12);
        var cell = arguments.Number("size", 200);
        var rows = arguments[1].Split(',');
        var figures = rows.Select(_ => new Figure(key)
        {
            FacesLeft = arguments.Option("facing") == "left",
            Skin = arguments.Option("skin") ?? "",
        }).ToArray();

        studio.Save(arguments[2], new SKSizeI(cell * count, cell * rows.Length), 1, painter =>
        {
            painter.Fill(SKRect.Create(cell * count, cell * rows.Length), Backdrop);
            for (var row = 0; row < rows.Length; row++)
            {
                DrawRow(painter, figures[row], rows[row].Split('+'), row * cell, cell, count);
            }
        });
        return 0;
    }

    private static string Find(Pictures pictures, string name) =>
        pictures.Keys.FirstOrDefault(key => key == name || key.EndsWith("/" + name, StringComparison.Ordinal)) ??
        throw new UsageException($"There is no drawing called {name}.");

    private static void DrawRow(Painter painter, Figure figure, string[] motions, float top, float cell, int count)
    {
        var scale = cell / figure.Box.Height * 0.86f;
        painter.Fill(SKRect.Create(0, top + cell * 0.9f, cell * count, cell * 0.1f), Path);
        var length = motions.Sum(figure.LengthOf);
        figure.Play(motions[0]);
        foreach (var next in motions[1..])
        {
            figure.Queue(next);
        }

        for (var i = 0; i < count; i++)
        {
            painter.Push(Matrix3x2.CreateScale(scale) *
                         Matrix3x2.CreateTranslation((i + 0.5f) * cell, top + cell * 0.93f));
            figure.Draw(painter);
            painter.Pop();
            figure.Advance(length / count);
        }
    }
}
