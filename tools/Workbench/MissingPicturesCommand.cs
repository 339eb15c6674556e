namespace Workbench;

public sealed class MissingPicturesCommand : ICommand
{
    // Each rule names the pictures that one table of the game needs.
    private static readonly Func<IEnumerable<string>>[] Rules = [];

    public string Name => "missing-pictures";

    public string Usage => "";

    public string Help => "Lists every picture that a table of the game names and that nobody has drawn.";

    public int Run(Arguments arguments)
    {
        using var studio = new Studio();
        var missing = Rules.SelectMany(rule => rule()).Where(key => !studio.Game.Pictures.Has(key)).Distinct().ToArray();
        foreach (var key in missing)
        {
            Console.WriteLine(key);
        }

        Console.Error.WriteLine(missing.Length == 0 ? "No picture is missing." : $"{missing.Length} pictures are missing.");
        return missing.Length == 0 ? 0 : 1;
    }
}
