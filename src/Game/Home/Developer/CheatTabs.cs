using Cheat;

namespace PlayerData;

/// <summary>What developers can do to the player. Each feature adds its own rows in a part of this class.</summary>
public sealed partial class CheatTabs
{
    /// <summary>All of them, in their order.</summary>
    public static IReadOnlyList<CheatTab> All
    {
        get
        {
            // Each makes itself known when it is made, and all are made with this.
            _ = Singleton.Of<CheatTabs>();
            return [.. Singleton.Of<SortedList<CheatTabType, CheatTab>>().Values];
        }
    }
}
