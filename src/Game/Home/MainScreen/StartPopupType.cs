namespace UI;

/// <summary>The start popups, in the order in which they open.</summary>
public enum StartPopupType
{
    /// <summary>The offer to continue an unfinished run through the ring dungeon.</summary>
    ring_dungeon,
    first_purchase,
    event_login,
    event_packs,
    christmas_packs,
    membership_daily_bonus,
    idle_rewards,
    seven_day_login,
}
