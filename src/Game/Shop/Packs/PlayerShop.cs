namespace Shop;

/// <summary>The player's purchases of one pack.</summary>
public sealed class PlayerShop : ISaved
{
    /// <summary>When the count of purchases was last reset.</summary>
    public DateTime PackCreateTime { get; set; } = TimeService.CurrentTime;

    public int PackId { get; set; }

    /// <summary>How often the pack was bought since <see cref="PackCreateTime"/>.</summary>
    public int NumberBought { get; set; }

    /// <summary>
    /// The pack's row in its table, with the dates of the current sale. It is not saved, and null if the table has no
    /// such pack any more.
    /// </summary>
    public ShopIAPCsv? PackData { get; internal set; }

    /// <summary>Whether the limit allows one more purchase.</summary>
    public bool IsCanPurchaseByLimit => PackData is { } pack &&
        (pack.LimitNumber == ShopConstant.UNLIMIT_NUMBER || NumberBought < pack.LimitNumber);

    /// <summary>Resets the count of purchases.</summary>
    public void OnRefresh()
    {
        PackCreateTime = TimeService.CurrentTime;
        NumberBought = 0;
    }

    public void Describe(SavedFields fields)
    {
        PackCreateTime = fields.Value("pack_create_time", PackCreateTime);
        PackId = fields.Value("pack_id", PackId);
        NumberBought = fields.Value("number_bought", NumberBought);
    }
}
