using Preview;

namespace Owned;

/// <summary>A weapon, armor, skill or pet as the player has it, only to be looked at: a tap tells all about it.</summary>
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

    /// <summary>Shows the thing as it is now.</summary>
    /// <param name="wantedLevel">Below this, its level is red.</param>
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
        LoadMore();
    }

    /// <summary>Shows what else is to be seen of it.</summary>
    protected virtual void LoadMore()
    {
    }
}
