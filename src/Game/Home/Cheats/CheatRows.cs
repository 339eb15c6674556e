using Cheat;

namespace PlayerData;

/// <summary>The rows of the developers' panel. Each feature adds its own in a part of this class.</summary>
public sealed partial class CheatRows : Registry<CheatRowDefinition>
{
    /// <summary>All rows of the panel, from the top down.</summary>
    public static IReadOnlyList<CheatRowDefinition> All =>
        [.. Singleton.Of<CheatRows>().Entries.OrderBy(static row => row.Type)];

    /// <summary>Carries out a command, which begins with the name of a row, such as Money: gem A 5 Set.</summary>
    /// <exception cref="CheatException">There is no such row, or the row can't carry out the command.</exception>
    public static void RunCommand(string command)
    {
        var colon = command.IndexOf(':', StringComparison.Ordinal);
        var row = All.FirstOrDefault(row => command[..Math.Max(colon, 0)].Trim().Equals(row.Name, StringComparison.OrdinalIgnoreCase));
        new CheatRow(row ?? throw new CheatException($"No row has the name before the colon: {command}"))
            .RunCommand(command[(colon + 1)..].Trim());
    }

    /// <summary>Gives the player plenty of items, currencies and progress.</summary>
    public static void GivePlenty()
    {
        foreach (var row in All)
        {
            row.GivePlenty?.Invoke();
        }
    }
}
