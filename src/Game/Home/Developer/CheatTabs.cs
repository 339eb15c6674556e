using Cheat;

namespace PlayerData;

/// <summary>What developers can do to the player. Each feature adds its own rows in a part of this class.</summary>
public sealed partial class CheatTabs : Registry<CheatTab>
{
    /// <summary>All of them, in their order.</summary>
    public static IReadOnlyList<CheatTab> All =>
        [.. Singleton.Of<CheatTabs>().Entries.OrderBy(static tab => tab.Type)];
}
