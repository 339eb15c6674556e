using SkiaSharp;

namespace Treasures;

/// <summary>
/// A card for each kind of treasures, with the equipped one, and below them all treasures of the selected kind.
/// </summary>
public sealed class TreasureOverview : Column
{
    private readonly TreasureItems items;
    private readonly (int Kind, TreasureCard Card)[] kindCards;
    private readonly TreasurePanel panel;
    private int selectedKind;

    /// <param name="columns">How many kinds are shown in a row.</param>
    /// <param name="cardSize">The size of the card of a kind.</param>
    public TreasureOverview(TreasureItems items, int columns, float cardSize)
    {
        this.items = items;
        kindCards =
        [
            .. items.Table.Select(static treasure => treasure.Kind).Distinct()
                .Select(kind => (kind, new TreasureCard(items, cardSize) { Clicked = () => OnClickKind(kind) })),
        ];
        panel = new TreasurePanel(items) { Grow = 1, Enhanced = LoadKinds };
        selectedKind = kindCards[0].Kind;
        Gap = 20;
        Children = [new Grid { Columns = columns, RowGap = 16, Children = [.. kindCards.Select(MakeKindNode)] }, panel];
    }

    /// <summary>Called after the player has selected a kind.</summary>
    public Action? Selected { get; set; }

    /// <summary>The buy button, for the tutorial hand to point at.</summary>
    public Node BuyButton => panel.BuyButton;

    /// <summary>The card of the first unlocked kind, for the tutorial hand to point at, or null.</summary>
    public Node? FirstUnlockedKind => Array.Find(kindCards, kind => !IsLocked(kind.Kind)).Card;

    /// <summary>Whether the selected kind is unlocked.</summary>
    public bool IsSelectedKindUnlocked => !IsLocked(selectedKind);

    /// <summary>Selects a kind, and updates everything that is shown.</summary>
    public void Select(int kind)
    {
        selectedKind = kind;
        panel.LoadData(kind);
        LoadKinds();
    }

    /// <summary>Updates everything. The selected kind stays selected.</summary>
    public void Reload() => Select(selectedKind);

    protected override void Created() => WorldMessenger.Sub<MoneyType>(type =>
    {
        if (IsEnabled && type == items.Money)
        {
            panel.LoadPrice();
        }
    }).AddTo(this);

    private Node MakeKindNode((int Kind, TreasureCard Card) kind) => items.Kinds is not { } kindTexts
        ? kind.Card
        : new Column
        {
            Gap = 2,
            Anchor = Anchor.Top,
            Children =
            [
                kind.Card,
                new Label(kindTexts.GetName(kind.Kind),
                    TextStyle.Row with { Size = 28, Color = IsLocked(kind.Kind) ? Palette.Muted : SKColors.White })
                {
                    Align = TextAlign.Center,
                    Anchor = Anchor.Top,
                    MaxWidth = 130,
                },
            ],
        };

    private void OnClickKind(int kind)
    {
        Select(kind);
        Selected?.Invoke();
    }

    private bool IsLocked(int kind) => items.Shop?.GetLockReason(items.Table.First(treasure => treasure.Kind == kind).Id).Length > 0;

    private void LoadKinds()
    {
        foreach (var (kind, card) in kindCards)
        {
            var equippedId = items.GetEquippedId(kind);
            card.SetData(items.Find(equippedId) ?? items.Table.First(treasure => treasure.Kind == kind));
            if (items.Kinds is { } kindTexts && equippedId == TreasureConstant.NONE)
            {
                card.SetPicture(kindTexts.GetEmptyPicture(kind), RarityEnum.none);
                card.IsLocked = IsLocked(kind);
            }

            card.SetNoti(
                equippedId == TreasureConstant.NONE && items.Table.Any(treasure => treasure.Kind == kind && items.IsOwned(treasure.Id)));
            card.SetLevel(equippedId == TreasureConstant.NONE ? 0 : items.GetLevel(equippedId));
            card.IsTicked = false;
            card.IsChosen = kind == selectedKind;
        }
    }
}
