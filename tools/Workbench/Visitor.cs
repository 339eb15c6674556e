using Cheat;

namespace Workbench;

/// <summary>The language and progress of the player for whom something is shown.</summary>
/// <param name="Language">The language, such as en.</param>
/// <param name="Quest">The current main quest, which also says what is unlocked.</param>
/// <param name="IsRich">Whether the player owns much of everything.</param>
/// <param name="Cheats">Lines of the developers' panel to run first.</param>
public sealed record Visitor(string Language, int Quest, bool IsRich, IReadOnlyList<string> Cheats)
{
    public const string Usage = "[--lang en] [--quest N] [--rich] [--cheat \"Money: gem A 5 Set; Clock: 3600 Add\"]";

    public Visitor(Arguments arguments)
        : this(arguments.Option("lang") ?? "en", arguments.Number("quest", Views.FarQuest), arguments.Option("rich") is not null,
            (arguments.Option("cheat") ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
    {
    }

    /// <summary>Gives the player what <see cref="IsRich"/> and <see cref="Cheats"/> ask for.</summary>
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
