namespace PlayerData;

/// <summary>The buttons beside the battle. Each feature adds its own in a part of this class.</summary>
public sealed partial class SideButtons
{
    /// <summary>All of them, in their order.</summary>
    public static IReadOnlyList<SideButton> All
    {
        get
        {
            // Each makes itself known when it is made, and all are made with this.
            _ = Singleton.Of<SideButtons>();
            return [.. Singleton.Of<SortedList<SideButtonPlace, SideButton>>().Values];
        }
    }
}
