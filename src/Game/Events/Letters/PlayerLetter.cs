namespace EventLetter;

/// <summary>So many letters of one kind, or so many draws of one prize.</summary>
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
