namespace EventAngryGiant;

/// <summary>An item that the event's shop offers today.</summary>
public sealed class PlayerEventAngryGiantShopItem : ISaved
{
    public int ItemSlot { get; set; }

    public ResourceItem ItemSelling { get; set; } = new(ResourceType.money, (int)MoneyType.candy, 0);

    public bool IsSold { get; set; } = true;

    public int CandyCost { get; set; }

    public void Describe(SavedFields fields)
    {
        ItemSlot = fields.Value("item_slot", ItemSlot);
        ItemSelling = fields.Value("item_selling", ItemSelling);
        IsSold = fields.Value("is_sold", IsSold);
        CandyCost = fields.Value("candy_cost", CandyCost);
    }
}
