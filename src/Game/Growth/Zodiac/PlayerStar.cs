namespace Zodiac;

/// <summary>The saved state of a star that the player has found.</summary>
public sealed class PlayerStar : ISaved
{
    public int Id { get; set; }

    public int Level { get; set; }

    /// <summary>The id of the item that it holds, or <see cref="ZodiacConstant.STAR_EQUIPPED_ITEM_NONE"/>.</summary>
    public int EquippedItemId { get; set; } = ZodiacConstant.STAR_EQUIPPED_ITEM_NONE;

    public bool HasItem => EquippedItemId != ZodiacConstant.STAR_EQUIPPED_ITEM_NONE;

    public void Describe(SavedFields fields)
    {
        Id = fields.Value("id", Id);
        Level = fields.Value("level", Level);
        EquippedItemId = fields.Value("equipped_item_id", EquippedItemId);
    }
}
