namespace Owned;

/// <summary>Replaces the cards while the player chooses a slot, and shows the item that will be equipped.</summary>
public sealed class SlotChoicePanel : Column
{
    private readonly OwnedItems items;
    private readonly ItemCard card = new(216) { Anchor = Anchor.Middle, Touchable = false };
    private readonly Label name = new(TextStyle.Title with { Size = 52 }) { Align = TextAlign.Center };

    /// <param name="cancel">Called when the player cancels the choice.</param>
    public SlotChoicePanel(OwnedItems items, Action cancel)
    {
        this.items = items;
        Children =
        [
            new ScalingBox
            {
                Grow = 1,
                Margin = (0, 24),
                Background = "ui/row",
                ContentHeight = 490,
                MaxScale = 1.6f,
                Children =
                [
                    new Column
                    {
                        Gap = 26,
                        Align = Anchor.FillWidth,
                        Children =
                        [
                            card,
                            name,
                            new Label(TextStyle.Secondary with { Size = 34 })
                            {
                                Text = Text(LocalizeConstant.CHOOSE_SLOT),
                                Align = TextAlign.Center,
                            },
                        ],
                    },
                ],
            },
            new SheetActionBar
            {
                Children =
                [
                    new BaseButtonUI(ButtonStyle.Blue, Text(LocalizeConstant.CANCEL))
                    {
                        Width = 500,
                        Height = 92,
                        Clicked = cancel,
                    },
                ],
            },
        ];
    }

    public void InitData(int id)
    {
        card.SetData(items.ResourceType, id);
        name.Text = LocalizeService.GetLocalizeResourceName(items.ResourceType, id);
    }
}
