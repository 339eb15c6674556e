using Owned;

namespace ItemLinking;

/// <summary>The card of an item in a link set, dimmed while its level is too low for the set's next level.</summary>
public sealed class LinkingItemViewUI(OwnedItems items, int id, float size) : OwnedCard(items, id, size)
{
    private int requiredLevel;

    /// <summary>Sets the level that the item needs for the next level of the set.</summary>
    public void SetRequiredLevel(int level)
    {
        requiredLevel = level;
        LoadData();
    }

    protected override void LoadDetails()
    {
        var level = Items.IsOwned(Id) ? Items.GetLevel(Id) : 0;
        SetLevel(0);
        SetProgress(level, requiredLevel);
        IsLocked = level == 0;
        IsLevelTooLow = level > 0 && level < requiredLevel;
    }
}
