namespace UI;

/// <summary>Rewards side by side, in as many lines as they need. The cells are reused for the next list.</summary>
public class ModuleShowItemRewards : Row, ISampled
{
    private const float PopTime = 0.25f;
    private const float PopInterval = 0.07f;

    private readonly List<ModuleUiItemReward> items = [];

    public ModuleShowItemRewards()
    {
        Wraps = true;
        Align = Anchor.Middle;
        Gap = 20;
    }

    /// <summary>The width and height of a cell.</summary>
    public float CellSize { get; init; } = 160;

    /// <summary>The cells. Those that the present list does not need are inactive.</summary>
    public IReadOnlyList<ModuleUiItemReward> Items => items;

    public static Node MakeSample()
    {
        var currencyRow = new ModuleShowItemRewards { CellSize = 110, Gap = 12 };
        currencyRow.InitData(
            [
                .. Enum.GetValues<MoneyType>().Where(static money => money != MoneyType.none).Select(
                    static money => new ResourceItem(ResourceType.money, (int)money, 3 * (int)Math.Pow(7, (int)money % 6))),
                new ResourceItem(ResourceType.money, (int)MoneyType.gold, new BigNumber(UnitType.C, 999.99)),
            ],
            isShowPreview: true);
        var otherRow = new ModuleShowItemRewards { CellSize = 110, Gap = 12 };
        otherRow.InitData(
            [
                .. Enum.GetValues<ResourceType>().Where(static type => type != ResourceType.money).Select(static type =>
                    new ResourceItem(type, type is ResourceType.hero or ResourceType.skill ? 101 : 1, 1)),
                new ResourceItem(ResourceType.hero, 106, 1),
                new ResourceItem(ResourceType.hero, 112, 1),
                new ResourceItem(ResourceType.gear_weapon, 27, 12),
                new ResourceItem(ResourceType.remove_ads, 0, -1),
            ],
            isShowPreview: true);
        return new Column { Gap = 30, Children = [currencyRow, otherRow] };
    }

    /// <summary>Shows rewards instead of the present ones.</summary>
    /// <param name="rewards">The rewards, in order.</param>
    /// <param name="isShowPreview">Whether a click on a reward explains it.</param>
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

    /// <summary>Lets the rewards pop up one after another, the first one after a number of seconds.</summary>
    public void PopIn(float after = 0)
    {
        for (var i = 0; i < items.Count && items[i].Active; i++)
        {
            items[i].Scale = Vector2.Zero;
            items[i].Animate().Delay(after + (i * PopInterval)).ScaleTo(1, PopTime, Ease.Back);
        }
    }

    protected virtual ModuleUiItemReward MakeItem() => new(CellSize);
}
