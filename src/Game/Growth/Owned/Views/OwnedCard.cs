using Preview;

namespace Owned;

/// <summary>A card of a weapon, armor, skill or pet with its present level. A click only shows its details.</summary>
public class OwnedCard : ItemCard
{
    private int level = int.MaxValue;

    public OwnedCard(OwnedItems items, int id, float size = 176)
        : base(size)
    {
        Items = items;
        Id = id;
        SetData(items.ResourceType, id);
        this.PreviewOnClick(items.ResourceType, id);
        LoadData();
    }

    public int Id { get; }

    protected OwnedItems Items { get; }

    /// <summary>Shows the present level of the item.</summary>
    /// <param name="requiredLevel">The level is red if it is below this one.</param>
    public void LoadData(int requiredLevel = 0)
    {
        var newLevel = Items.GetLevel(Id);
        if (newLevel > level)
        {
            Hop();
        }

        level = newLevel;
        IsLocked = !Items.IsOwned(Id);
        SetLevel(IsLocked ? 0 : level, requiredLevel);
        LoadDetails();
    }

    /// <summary>Updates what a derived card shows besides the level.</summary>
    protected virtual void LoadDetails()
    {
    }
}
