namespace UI;

/// <summary>One day of a calendar of gifts.</summary>
/// <param name="Day">Its number, from 1.</param>
/// <param name="Reward">What it brings.</param>
/// <param name="State">Whether the player can have it, or has it.</param>
public sealed record GiftDay(int Day, ResourceItem Reward, GiftState State);

/// <summary>How a gift stands that a certain day or step brings.</summary>
public enum GiftState
{
    /// <summary>Its day has not come.</summary>
    Normal,
    Claimable,
    Claimed,
}
