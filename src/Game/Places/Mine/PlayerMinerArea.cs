namespace Miner;

/// <summary>Progress in an area of the mine. The game doesn't use it, but keeps it in the saves.</summary>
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
