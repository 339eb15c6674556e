using Owned;

namespace ItemLinking;

/// <summary>A member of a link set, in the shade while it must still grow for the set. A tap tells all about it.</summary>
public sealed class LinkingItemViewUI(OwnedItems items, int id, float size) : OwnedCard(items, id, size)
{
    private int goal;

    /// <summary>Measures it against the set's next level.</summary>
    public void ShowAgainst(int nextLevel)
    {
        goal = nextLevel;
        LoadData();
    }

    protected override void LoadMore()
    {
        var level = Items.IsOwned(Id) ? Items.GetLevel(Id) : 0;
        SetLevel(0);
        SetProgress(level, goal);
        IsLocked = level == 0;
        IsTooLow = level > 0 && level < goal;
    }
}
