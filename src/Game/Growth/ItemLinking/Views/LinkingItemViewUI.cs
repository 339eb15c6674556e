using Owned;

namespace ItemLinking;

/// <summary>The card of an item in a link set, dimmed while its level is too low for the set's next one.</summary>
public sealed class LinkingItemViewUI(OwnedItems items, int id, float size) : OwnedCard(items, id, size)
{
    private int requiredLevel;

    /// <summary>Compares the item's level with the next one of the set.</summary>
    public void SetRequiredLevel(int nextLevel)
    {
        requiredLevel = nextLevel;
        LoadData();
    }

    protected override void LoadDetails()
    {
        var level = Items.IsOwned(Id) ? Items.GetLevel(Id) : 0;
        SetLevel(0);
        SetProgress(level, requiredLevel);
        IsLocked = level == 0;
        IsTooLow = level > 0 && level < requiredLevel;
    }
}
