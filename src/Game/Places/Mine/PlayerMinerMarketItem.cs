namespace Miner;

/// <summary>An item in a slot of the mine's market.</summary>
public sealed class PlayerMinerMarketItem : ISaved
{
    /// <summary>The number of the market slot, from 0.</summary>
    public int ItemSlot { get; set; }

    public ResourceItem ItemSelling { get; set; } = new(ResourceType.money, (int)MoneyType.none, 0);

    public bool IsSold { get; set; } = true;

    /// <summary>The price in crystal.</summary>
    public int Cost { get; set; }

    public void Describe(SavedFields fields)
    {
        ItemSlot = fields.Value("item_slot", ItemSlot);
        ItemSelling = fields.Value("item_selling", ItemSelling);
        IsSold = fields.Value("is_sold", IsSold);
        Cost = fields.Value("cost", Cost);
    }
}
