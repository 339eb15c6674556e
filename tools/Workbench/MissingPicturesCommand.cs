namespace Workbench;

public sealed class MissingPicturesCommand : ICommand
{
    public string Name => "missing-pictures";

    public string Usage => "";

    public string Help =>
        "Lists the pictures that the tables need and content/art lacks, and what the game cannot draw in the others.";

    public int Run(Arguments arguments)
    {
        using var studio = new Studio();
        var missing = TablePictures.All(studio.Game.Content).Where(wanted => !studio.Game.Pictures.Has(wanted.Key)).ToArray();
        foreach (var (key, place) in missing)
        {
            Console.WriteLine($"{key} ({place})");
        }

        var complaints = Complaints(studio.Game.Pictures);
        Console.Error.WriteLine(missing.Length == 0 ? "No picture is missing." : $"{missing.Length} pictures are missing.");
        return missing.Length + complaints == 0 ? 0 : 1;
    }

    /// <summary>
    /// Draws every picture once, and returns how many warnings about unknown SVG features were logged.
    /// </summary>
    private static int Complaints(Pictures pictures)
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
