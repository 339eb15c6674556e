namespace Workbench;

public sealed class MissingPicturesCommand : ICommand
{
    public string Name => "missing-pictures";

    public string Usage => "";

    public string Help => "Lists every picture that a table of the game names and that nobody has drawn.";

    public int Run(Arguments arguments)
    {
        using var studio = new Studio();
        var missing = TablePictures.All(studio.Game.Content).Where(wanted => !studio.Game.Pictures.Has(wanted.Key)).ToArray();
        foreach (var (key, place) in missing)
        {
            Console.WriteLine($"{key} ({place})");
        }

        Console.Error.WriteLine(missing.Length == 0 ? "No picture is missing." : $"{missing.Length} pictures are missing.");
        return missing.Length == 0 ? 0 : 1;
    }
}
