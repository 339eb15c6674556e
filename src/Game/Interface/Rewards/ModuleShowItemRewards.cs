namespace UI;

/// <summary>A list of rewards side by side, in as many lines as they need. Its cells are kept for the next list.</summary>
public class ModuleShowItemRewards : Row
{
    private const float PopTime = 0.25f;
    private const float PopGap = 0.07f;

    private readonly List<ModuleUiItemReward> items = [];

    public ModuleShowItemRewards()
    {
        Wraps = true;
        Align = Anchor.Middle;
        Gap = 20;
    }

    /// <summary>The width and height of a cell.</summary>
    public float CellSize { get; init; } = 160;

    /// <summary>The cells. Those behind the last reward are switched off.</summary>
    public IReadOnlyList<ModuleUiItemReward> Items => items;

    /// <summary>Shows rewards in place of those before.</summary>
    /// <param name="rewards">The rewards, in order.</param>
    /// <param name="isShowPreview">Whether a tap on one tells what it is.</param>
    public virtual void InitData(IReadOnlyList<ResourceItem> rewards, bool isShowPreview)
    {
        for (var i = items.Count; i < rewards.Count; i++)
        {
            items.Add(Add(MakeItem()));
        }

        for (var i = 0; i < items.Count; i++)
        {
            items[i].Active = i < rewards.Count;
            if (i < rewards.Count)
            {
                items[i].InitData(rewards[i], isShowPreview);
            }
        }
    }

    /// <summary>Lets them pop up one after another, the first after so many seconds.</summary>
    public void Pop(float after = 0)
    {
        for (var i = 0; i < items.Count && items[i].Active; i++)
        {
            items[i].Scale = Vector2.Zero;
            items[i].Animate().Rest(after + (i * PopGap)).ScaleTo(1, PopTime, Ease.Back);
        }
    }

    protected virtual ModuleUiItemReward MakeItem() => new(CellSize);
}
