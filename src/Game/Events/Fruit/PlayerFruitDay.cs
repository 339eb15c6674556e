namespace EventFruit;

/// <summary>The player's summons and opened fruit on one day of a fruit event.</summary>
public sealed class PlayerFruitDay : ISaved
{
    public int NumberSummonInDay { get; set; }

    /// <summary>The ids of the fruit that the player has found.</summary>
    public List<int> FruitClaimIds { get; } = [];

    /// <summary>The slots that the player has opened.</summary>
    public List<int> SlotFruitClaimIds { get; } = [];

    /// <summary>Whether the player has looked at the event on this day.</summary>
    public bool FirstShowEvent { get; set; }

    public void Describe(SavedFields fields)
    {
        NumberSummonInDay = fields.Value("number_summon_in_day", NumberSummonInDay);
        fields.Values("fruit_claim_id", FruitClaimIds);
        fields.Values("slot_fruit_claim_id", SlotFruitClaimIds);
        FirstShowEvent = fields.Value("first_show_event", FirstShowEvent);
    }
}
