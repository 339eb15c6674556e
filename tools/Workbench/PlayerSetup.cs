using Cheat;

namespace Workbench;

/// <summary>The language and progress of the simulated player, from the arguments of a command.</summary>
/// <param name="Language">The language, such as en.</param>
/// <param name="Quest">The current main quest, which also sets the unlocked features.</param>
/// <param name="IsRich">Whether the player owns all items and large amounts of all currencies.</param>
/// <param name="Cheats">Rows of the developers' panel to run at the start, such as "Money: gem A 5 Set".</param>
public sealed record PlayerSetup(string Language, int Quest, bool IsRich, IReadOnlyList<string> Cheats)
{
    public const string Usage = "[--lang en] [--quest N] [--rich] [--cheat \"Money: gem A 5 Set; Clock: 3600 Add\"]";

    public PlayerSetup(Arguments arguments)
        : this(arguments.Option("lang") ?? "en", arguments.Number("quest", Views.QuestWithAllFeatures),
            arguments.Option("rich") is not null,
            (arguments.Option("cheat") ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
    {
    }

    /// <summary>Applies <see cref="IsRich"/> and <see cref="Cheats"/> to the player of the running game.</summary>
    public void ApplyCheats()
    {
        if (IsRich)
        {
            CheatRows.GivePlenty();
        }

        try
        {
            foreach (var line in Cheats)
            {
                CheatRows.RunCommand(line);
            }

            // Some cheats show a toast, which would cover the view that is drawn next.
            UIController.ActivitiesNotification.Hide(ActivityType.activity_toast_notification, playAnimation: false).Forget();
        }
        catch (CheatException error)
        {
            throw new UsageException(error.Message);
        }
    }
}
