namespace EventFruit;

/// <summary>What the player has summoned and opened on one day of a fruit event.</summary>
public sealed class PlayerFruitDay : ISaved
{
    public int NumberSummonInDay { get; set; }

    /// <summary>The ids of the fruit that were found.</summary>
    public List<int> FruitClaimIds { get; } = [];

    /// <summary>The places at which they were.</summary>
    public List<int> SlotFruitClaimIds { get; } = [];

    /// <summary>Whether the player has looked at the event.</summary>
    public bool FirstShowEvent { get; set; }

    public void Describe(SavedFields fields)
    {
        NumberSummonInDay = fields.Value("number_summon_in_day", NumberSummonInDay);
        fields.Values("fruit_claim_id", FruitClaimIds);
        fields.Values("slot_fruit_claim_id", SlotFruitClaimIds);
        FirstShowEvent = fields.Value("first_show_event", FirstShowEvent);
    }
}
