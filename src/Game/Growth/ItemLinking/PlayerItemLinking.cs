namespace ItemLinking;

/// <summary>The saved level of a link set.</summary>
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
