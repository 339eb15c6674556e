namespace Treasures;

/// <summary>A card that shows whether a treasure is owned and equipped.</summary>
public sealed class TreasureCard(TreasureItems items, float size) : ItemCard(size)
{
    /// <summary>Shows a treasure as it is now.</summary>
    public void SetData(TreasureCsv treasure)
    {
        SetPicture(items.GetPicture(treasure), RarityEnum.none);
        IsLocked = !items.IsOwned(treasure.Id);
        IsTicked = items.IsEquipped(treasure.Id);
    }
}
