namespace UI;

/// <summary>One day of a <see cref="GiftCalendar"/>.</summary>
/// <param name="Day">The number of the day, from 1.</param>
/// <param name="Reward">The gift.</param>
/// <param name="State">Whether the gift can be claimed, or was claimed.</param>
public sealed record GiftDay(int Day, ResourceItem Reward, GiftState State);

/// <summary>The state of a gift for a certain day or step.</summary>
public enum GiftState
{
    /// <summary>Its day or step has not come yet.</summary>
    Upcoming,
    Claimable,
    Claimed,
}
