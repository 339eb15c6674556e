/*
 * Adds the membership's keys to the partial class LocalizeConstant, which other features extend
 * too, so each name must be unique across all its parts.
 */
namespace Localize;

/// <summary>The texts of the membership.</summary>
public static partial class LocalizeConstant
{
    public const string MEMBERSHIP_EVERY_DAY = "membership_every_day";
    public const string MEMBERSHIP_ALL_TIME = "membership_all_time";
    public const string MEMBERSHIP_SWEEP = "membership_sweep";
    public const string MEMBERSHIP_RING_LEVEL_X = "membership_ring_level_x";
    public const string MEMBERSHIP_RING_CARDS_X = "membership_ring_cards_x";
    public const string MEMBERSHIP_TOWER_X = "membership_tower_x";
    public const string MEMBERSHIP_NEXT_X = "membership_next_x";
    /// <summary>
    /// The headline above the gift in ActivityMembershipDailyBonus.
    /// </summary>
    public const string MEMBERSHIP_GIFT_TITLE = "membership_gift_title";
}
