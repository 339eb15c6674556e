using Cheat;

namespace PlayerData;

/// <summary>What developers can do to the player. Each feature adds its own rows in a part of this class.</summary>
public sealed partial class CheatTabs : Registry<CheatTab>
{
    /// <summary>All of them, in their order.</summary>
    public static IReadOnlyList<CheatTab> All =>
        [.. Singleton.Of<CheatTabs>().Entries.OrderBy(static tab => tab.Type)];

    /// <summary>Does in a row what somebody does there by hand, such as Money: gem A 5 Set.</summary>
    /// <exception cref="CheatException">It makes no sense.</exception>
    public static void Do(string line)
    {
        var end = line.IndexOf(':', StringComparison.Ordinal);
        var tab = All.FirstOrDefault(tab => line[..Math.Max(end, 0)].Trim().Equals(tab.Name, StringComparison.OrdinalIgnoreCase));
        new CheatRow(tab ?? throw new CheatException($"No row can do this: {line}")).Do(line[(end + 1)..].Trim());
    }

    /// <summary>Gives the player much of everything.</summary>
    public static void GivePlenty()
    {
        foreach (var tab in All)
        {
            tab.Plenty?.Invoke();
        }
    }
}
