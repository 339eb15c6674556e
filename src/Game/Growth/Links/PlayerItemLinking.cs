namespace ItemLinking;

/// <summary>A link set and how far it has grown.</summary>
public sealed class PlayerItemLinking : ISaved
{
    public int Id { get; set; }

    public ItemLinkingType Type { get; set; }

    public int Level { get; set; }

    public void Describe(SavedFields fields)
    {
        Id = fields.Value("linking_id", Id);
        Type = fields.Value("linking_type", Type);
        Level = fields.Value("linking_LEVEL", Level);
    }
}
