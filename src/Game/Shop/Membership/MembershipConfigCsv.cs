namespace Membership;

/// <summary>What a membership costs and gives.</summary>
/// <param name="GameProductId">The product that pays for it.</param>
/// <param name="DaysPerPurchase">How many days of membership one purchase gives.</param>
/// <param name="RingDungeonLevelBonus">How many levels higher rings begin in the ring dungeon.</param>
/// <param name="RingDungeonExtraRefreshes">How many more ads for new cards members can watch on each floor.</param>
/// <param name="MinigameUnlockLevel">The floor of the mini game from which it can be played automatically.</param>
/// <param name="DailyBonus">The gift of each day.</param>
public sealed record MembershipConfigCsv(
    string GameProductId, int DaysPerPurchase, int RingDungeonLevelBonus, int RingDungeonExtraRefreshes, int MinigameUnlockLevel,
    IReadOnlyList<ResourceItem> DailyBonus)
{
    public static MembershipConfigCsv Read(TableRow row) => new(
        row["product"].Text,
        row["days"].Int,
        row["ring_levels"].Int,
        row["ring_cards"].Int,
        row["tower_floor"].Int,
        row["daily_gift"].List(ResourceItem.Read));
}
