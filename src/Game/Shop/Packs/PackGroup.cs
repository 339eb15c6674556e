using ServerAdminDatabase;

namespace Shop;

/// <summary>A group of packs in the shop, with the player's purchases of them.</summary>
/// <param name="Rows">The packs that it sells.</param>
/// <param name="SelectPurchases">Returns a player's purchases of these packs, by their ids.</param>
/// <param name="UseActivity">Whether to show purchases above all activities, and not only above modals.</param>
/// <param name="Publish">Publishes the message that a pack was bought.</param>
internal sealed record PackGroup(
    IReadOnlyList<ShopIAPCsv> Rows, Func<PlayerShopCollection, Dictionary<int, PlayerShop>> SelectPurchases, bool UseActivity,
    Action<int> Publish)
{
    public ShopIAPCsv? Find(string gameProductId) => Rows.FirstOrDefault(row => row.GameProductId == gameProductId);

    public IEnumerable<PlayerShop> GetPacks(PlayerShopCollection collection) =>
        Rows.Select(row => SelectPurchases(collection)[row.Id]);

    /// <summary>
    /// Updates a player's purchases for the current day and sales. Returns whether any of them has changed.
    /// </summary>
    public bool Update(PlayerShopCollection collection, IReadOnlyDictionary<PackType, BundleTime> sales)
    {
        var packs = SelectPurchases(collection);
        var now = TimeService.CurrentTime.TimeInSeconds();
        var isChanged = false;
        foreach (var row in Rows)
        {
            if (!packs.TryGetValue(row.Id, out var pack))
            {
                packs[row.Id] = pack = new PlayerShop { PackId = row.Id };
                isChanged = true;
            }

            pack.PackData = sales.TryGetValue(row.PackType, out var sale) && sale.GetStartTime(now, out var start)
                ? row with { StartTime = start, Duration = sale.Duration }
                : row;
            var createTime = TimeService.CorrectSavedTime(pack.PackCreateTime);
            isChanged |= createTime != pack.PackCreateTime;
            pack.PackCreateTime = createTime;
            if ((row.ResetType == ShopResetType.daily && TimeService.IsOnNewDay(pack.PackCreateTime)) ||
                (row.ResetType == ShopResetType.weekly && TimeService.IsOnNewWeek(pack.PackCreateTime)) ||
                (row.IsEventPack && pack.PackCreateTime < pack.PackData.GetStartTime()))
            {
                pack.OnRefresh();
                isChanged = true;
            }
        }

        return isChanged;
    }
}
