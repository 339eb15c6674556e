namespace Miner;

/// <summary>How far the player came in a part of the mine. Nobody walks there now; what is saved of it stays.</summary>
public sealed class PlayerMinerArea : ISaved
{
    public int Id { get; set; }

    public int MaxLevel { get; set; }

    public void Describe(SavedFields fields)
    {
        Id = fields.Value("area_id", Id);
        MaxLevel = fields.Value("area_level", MaxLevel);
    }
}
