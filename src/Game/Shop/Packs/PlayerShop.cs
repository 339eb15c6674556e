namespace Shop;

/// <summary>What the player did with one pack.</summary>
public sealed class PlayerShop : ISaved
{
    /// <summary>When it was last reset.</summary>
    public DateTime PackCreateTime { get; set; } = TimeService.CurrentTime;

    public int PackId { get; set; }

    /// <summary>How often it was bought since.</summary>
    public int NumberBought { get; set; }

    /// <summary>The pack itself, with the sale that is on. It is never saved, and none for a pack that is gone.</summary>
    public ShopIAPCsv? PackData { get; internal set; }

    /// <summary>Whether it can be bought once more.</summary>
    public bool IsCanPurchaseByLimit => PackData is { } pack &&
        (pack.LimitNumber == ShopConstant.UNLIMIT_NUMBER || NumberBought < pack.LimitNumber);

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
