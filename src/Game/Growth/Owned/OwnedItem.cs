namespace Owned;

/// <summary>An item that the player owns. It stays owned when all of its copies are used up.</summary>
/// <param name="idKey">The key of its id in the saves.</param>
public sealed class OwnedItem(string idKey) : ISaved
{
    public int Id { get; set; }

    /// <summary>The copies in stock, including the first one.</summary>
    public int CopyCount { get; set; }

    public int Level
    {
        get;
        set => field = Math.Clamp(value, OwnedConstant.LEVEL_DEFAULT, OwnedConstant.LEVEL_MAX);
    } = OwnedConstant.LEVEL_DEFAULT;

    public void Describe(SavedFields fields)
    {
        Id = fields.Value(idKey, Id);
        CopyCount = fields.Value("number", CopyCount);
        Level = fields.Value("level", Level);
    }
}
