namespace EventLetter;

/// <summary>How many copies of a letter the player has, or how often a prize was drawn.</summary>
public sealed class PlayerLetter : ISaved
{
    public int Id { get; set; }

    public int Quantity { get; set; }

    public void Describe(SavedFields fields)
    {
        Id = fields.Value("id", Id);
        Quantity = fields.Value("QUANTITY", Quantity);
    }
}
