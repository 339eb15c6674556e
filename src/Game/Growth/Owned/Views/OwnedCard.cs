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
        this.PreviewOnTap(items.ResourceType, id);
        LoadData();
    }

    public int Id { get; }

    protected OwnedItems Items { get; }

    /// <summary>Shows the present level of the item.</summary>
    /// <param name="wantedLevel">The level is red if it is below this one.</param>
    public void LoadData(int wantedLevel = 0)
    {
        var now = Items.GetLevel(Id);
        if (now > level)
        {
            Hop();
        }

        level = now;
        IsLocked = !Items.IsOwned(Id);
        SetLevel(IsLocked ? 0 : level, wantedLevel);
        LoadDetails();
    }

    /// <summary>Updates what a derived card shows besides the level.</summary>
    protected virtual void LoadDetails()
    {
    }
}
