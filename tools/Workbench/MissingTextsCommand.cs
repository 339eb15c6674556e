namespace Workbench;

public sealed class MissingTextsCommand : ICommand
{
    public string Name => "missing-texts";

    public string Usage => "";

    public string Help => "Lists the texts that are missing in a language, such as vi quest_12.";

    public int Run(Arguments arguments)
    {
        using var studio = new Studio();
        var missing = TextKeys.FindMissing(studio.Game).ToArray();
        foreach (var (language, key) in missing)
        {
            Console.WriteLine($"{language} {key}");
        }

        Console.Error.WriteLine(missing.Length == 0 ? "No text is missing." : $"{missing.Length} texts are missing.");
        return missing.Length == 0 ? 0 : 1;
    }
}
