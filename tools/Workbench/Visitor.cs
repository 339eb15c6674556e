using Cheat;

namespace Workbench;

/// <summary>The player for whom a view is shown.</summary>
/// <param name="Language">What they read.</param>
/// <param name="Quest">The main quest before which they stand.</param>
/// <param name="IsRich">Whether they have much of everything.</param>
/// <param name="Cheats">What is done in the developers' panel before.</param>
public sealed record Visitor(string Language, int Quest, bool IsRich, IReadOnlyList<string> Cheats)
{
    public const string Usage = "[--lang en] [--quest N] [--rich] [--cheat \"Money: gem A 5 Set; Clock: 3600 Add\"]";

    public Visitor(Arguments arguments)
        : this(arguments.Option("lang") ?? "en", arguments.Number("quest", Views.FarQuest), arguments.Option("rich") is not null,
            (arguments.Option("cheat") ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
    {
    }

    /// <summary>Gives them what they are to have.</summary>
    public void Prepare()
    {
        if (IsRich)
        {
            CheatTabs.GivePlenty();
        }

        try
        {
            foreach (var line in Cheats)
            {
                CheatTabs.Do(line);
            }
        }
        catch (CheatException refusal)
        {
            throw new UsageException(refusal.Message);
        }
    }
}
