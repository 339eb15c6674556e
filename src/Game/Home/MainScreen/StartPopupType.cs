namespace UI;

/// <summary>The start popups, in the order in which they open.</summary>
public enum StartPopupType
{
    /// <summary>A run through the ring dungeon that was left unfinished.</summary>
    ring_dungeon,
    first_purchase,
    event_login,
    event_packs,
    christmas_packs,
    membership_daily_bonus,
    idle_rewards,
    seven_day_login,
}
