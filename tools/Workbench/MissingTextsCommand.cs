namespace Workbench;

public sealed class MissingTextsCommand : ICommand
{
    public string Name => "missing-texts";

    public string Usage => "";

    public string Help => "Lists the texts that are missing in a language, such as vi quest_12.";

    public int Run(Arguments arguments)
    {
        using var studio = new Studio();
        var missingTexts = TextKeys.FindMissing(studio.Game).ToArray();
        foreach (var (language, key) in missingTexts)
        {
            Console.WriteLine($"{language} {key}");
        }

        Console.Error.WriteLine(missingTexts.Length == 0 ? "No text is missing." : $"{missingTexts.Length} texts are missing.");
        return missingTexts.Length == 0 ? 0 : 1;
    }
}
