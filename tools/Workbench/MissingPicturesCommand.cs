namespace Workbench;

public sealed class MissingPicturesCommand : ICommand
{
    public string Name => "missing-pictures";

    public string Usage => "";

    public string Help =>
        "Lists pictures that the tables name and content/art does not have, and SVG features that the game cannot draw.";

    public int Run(Arguments arguments)
    {
        using var studio = new Studio();
        var missingPictures = TablePictures.All(studio.Game.Content).Where(picture => !studio.Game.Pictures.Has(picture.Key)).ToArray();
        foreach (var (key, usedBy) in missingPictures)
        {
            Console.WriteLine($"{key} ({usedBy})");
        }

        var warnings = CountWarnings(studio.Game.Pictures);
        Console.Error.WriteLine(missingPictures.Length == 0 ? "No picture is missing." : $"{missingPictures.Length} pictures are missing.");
        return missingPictures.Length + warnings == 0 ? 0 : 1;
    }

    /// <summary>
    /// Draws every picture once, and returns how many warnings about unknown SVG features were logged.
    /// </summary>
    private static int CountWarnings(Pictures pictures)
    {
        var count = 0;
        void Count(LogLevel level, string text) => count++;
        Log.Written += Count;
        foreach (var key in pictures.Keys.Order(StringComparer.Ordinal))
        {
            if (pictures.Open(key) is { } drawing)
            {
                DrawingPen.Measure(drawing);
            }
        }

        Log.Written -= Count;
        return count;
    }
}
