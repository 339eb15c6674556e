using IAP;

namespace Shop;

/// <summary>A pack of the shop.</summary>
/// <param name="Id">Its number on its sheet.</param>
/// <param name="GameProductId">The product that pays for it.</param>
/// <param name="PackProfit">How many times it is worth what the same money buys in gems; 0 to say nothing of it.</param>
/// <param name="LimitNumber">How often it can be bought before it is reset, -1 for as often as the player likes.</param>
/// <param name="ResetType">When it can be bought anew.</param>
/// <param name="Rewards">What is in it.</param>
/// <param name="IsFree">Whether an ad pays for it.</param>
/// <param name="BackgroundPath">The name of its back and decoration; empty for the plain ones.</param>
/// <param name="PackType">Its kind.</param>
/// <param name="StartTime">When its sale begins, in Unix seconds; 0 for one that is always on sale.</param>
/// <param name="Duration">How many seconds the sale takes.</param>
/// <param name="IsEventPack">Whether it is only there while a sale is on.</param>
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

    /// <summary>The key of its name.</summary>
    public string PackName => IAPHelper.GetNameKey(GameProductId);

    /// <summary>What is in it now: a hero of the player's choice is the one that they have chosen.</summary>
    public List<ResourceItem> GetRewards() => [.. Rewards.Select(static reward =>
        reward.ResourceType == ResourceType.select_hero_in_shop
            ? new ResourceItem(ResourceType.hero, PlayerService.ShopService.GetHeroInHeroPack(), 1)
            : reward)];

    public bool IsHaveTimeLimit() => StartTime > 0;

    public DateTime GetStartTime() => TimeConstant.TimeBase.AddSeconds(StartTime);

    /// <summary>Whether no sale has to be on for it, or one is.</summary>
    public bool IsOnSale(DateTime now) =>
        IsHaveTimeLimit() ? now < GetEndTime() && (!IsEventPack || now >= GetStartTime()) : !IsEventPack;

    public DateTime GetEndTime() => GetStartTime().AddSeconds(Duration);
}
