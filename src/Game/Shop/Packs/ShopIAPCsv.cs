using IAP;

namespace Shop;

/// <summary>A pack of the shop.</summary>
/// <param name="Id">Its id, unique in its table.</param>
/// <param name="GameProductId">The product that pays for it.</param>
/// <param name="PackProfit">Its value, as a multiple of the gems that the same money buys; 0 to show none.</param>
/// <param name="LimitNumber">How often it can be bought until the next reset; -1 for no limit.</param>
/// <param name="ResetType">When the count of purchases is reset.</param>
/// <param name="Rewards">Its content.</param>
/// <param name="IsFree">Whether it costs an ad in place of money.</param>
/// <param name="BackgroundPath">The name of its background and decoration; empty for the plain ones.</param>
/// <param name="PackType">Its kind.</param>
/// <param name="StartTime">When its sale begins, in Unix seconds; 0 if there is none.</param>
/// <param name="Duration">Seconds for which the sale lasts.</param>
/// <param name="IsEventPack">Whether it is only offered during a sale.</param>
public sealed record ShopIAPCsv(
    int Id, string GameProductId, float PackProfit, int LimitNumber, ShopResetType ResetType,
    IReadOnlyList<ResourceItem> Rewards, bool IsFree, string BackgroundPath, PackType PackType, long StartTime,
    long Duration, bool IsEventPack)
{
    public static ShopIAPCsv Read(TableRow row) => new(
        row.Key("id").Int,
        row["product"].Text,
        row["profit"].Float,
        row["limit"].Int,
        row["reset"].Enum<ShopResetType>(),
        row["rewards"].List(ResourceItem.Read),
        row["free"].Bool,
        row["background"].Text,
        row["type"].Enum<PackType>(),
        row["start_time"].Long,
        row["duration"].Long,
        row["event"].Bool);

    /// <summary>The key of the text with the pack's name.</summary>
    public string PackName => IAPHelper.GetNameKey(GameProductId);

    /// <summary>
    /// Returns the content. A hero of the player's choice is replaced by the hero that the player has chosen.
    /// </summary>
    public List<ResourceItem> GetRewards() => [.. Rewards.Select(static reward =>
        reward.ResourceType == ResourceType.select_hero_in_shop
            ? new ResourceItem(ResourceType.hero, PlayerService.ShopService.GetHeroInHeroPack(), 1)
            : reward)];

    public bool IsHaveTimeLimit() => StartTime > 0;

    public DateTime GetStartTime() => TimeConstant.TimeBase.AddSeconds(StartTime);

    /// <summary>Whether the pack is sold at this time: always, or because its sale is on.</summary>
    public bool IsOnSale(DateTime now) =>
        IsHaveTimeLimit() ? now < GetEndTime() && (!IsEventPack || now >= GetStartTime()) : !IsEventPack;

    public DateTime GetEndTime() => GetStartTime().AddSeconds(Duration);
}
