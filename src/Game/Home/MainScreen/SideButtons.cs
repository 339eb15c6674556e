namespace PlayerData;

/// <summary>The buttons beside the battle. Each feature adds its own in a part of this class.</summary>
public sealed partial class SideButtons : Registry<SideButton>
{
    /// <summary>All buttons beside the battle, ordered by their places.</summary>
    public static IReadOnlyList<SideButton> All =>
        [.. Singleton.Of<SideButtons>().Entries.OrderBy(static button => button.Place)];
}
