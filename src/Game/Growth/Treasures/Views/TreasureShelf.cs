namespace Treasures;

/// <summary>The kinds of a family with what is worn of each, and below them the treasures of the one that is chosen.</summary>
public sealed class TreasureShelf : Column
{
    private readonly TreasureItems items;
    private readonly (int Kind, TreasureCard Card)[] kinds;
    private readonly TreasurePanel panel;
    private int selected;

    /// <param name="items">The family.</param>
    /// <param name="columns">How many kinds stand in a row.</param>
    /// <param name="cardSize">The size of their cards.</param>
    public TreasureShelf(TreasureItems items, int columns, float cardSize)
    {
        this.items = items;
        kinds =
        [
            .. items.Table.Select(static treasure => treasure.Kind).Distinct()
                .Select(kind => (kind, new TreasureCard(items, cardSize) { Clicked = () => Select(kind) })),
        ];
        panel = new TreasurePanel(items) { Grow = 1, Enhanced = LoadKinds };
        selected = kinds[0].Kind;
        Gap = 20;
        Children = [new Grid { Columns = columns, RowGap = 16, Children = [.. kinds.Select(static kind => kind.Card)] }, panel];
    }

    /// <summary>Shows a kind as it is now.</summary>
    public void Select(int kind)
    {
        selected = kind;
        panel.LoadData(kind);
        LoadKinds();
    }

    /// <summary>Shows everything as it is now. The kind that was chosen stays so.</summary>
    public void Reload() => Select(selected);

    protected override void Created() => WorldMessenger.Sub<MoneyType>(type =>
    {
        if (IsEnabled && type == items.Money)
        {
            panel.LoadPrice();
        }
    }).AddTo(this);

    private void LoadKinds()
    {
        foreach (var (kind, card) in kinds)
        {
            var worn = items.GetWorn(kind);
            card.SetData(items.Find(worn) ?? items.Table.First(treasure => treasure.Kind == kind));
            card.SetLevel(worn == TreasureConstant.NONE ? 0 : items.GetLevel(worn));
            card.IsTicked = false;
            card.IsChosen = kind == selected;
        }
    }
}
