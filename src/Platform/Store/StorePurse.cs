namespace Platform;

/// <summary>What the store knows of the player's money, as it is written for them.</summary>
/// <param name="Money">What they have.</param>
/// <param name="EachWeek">What each week brings.</param>
/// <param name="IsEnough">Whether it pays for what they want.</param>
public sealed record StorePurse(string Money, string EachWeek, bool IsEnough);
