namespace ItemLinking;

/// <summary>A row for a link set: its items, the level that they need, its bonus, and the button to raise it.</summary>
public sealed class LinkingRowItemViewUI : Column
{
    private const float CardSize = 126;

    private readonly ItemLinkingConfigCsv set;
    private readonly LinkingItemViewUI[] itemCards;
    private readonly Label levelTxt = new(TextStyle.Strong with { Size = 36 });
    private readonly EffectRow effectRow = new(EffectRowStyle.Narrow);
    private readonly BaseButtonUI enhanceBtn = new(ButtonStyle.Green, Text(LocalizeConstant.ENHANCE)) { Height = 88 };
    private readonly MaxLevelLabel maxTxt = new() { Height = 88 };

    /// <param name="enhance">Called with the id of the set when the player raises it.</param>
    public LinkingRowItemViewUI(ItemLinkingConfigCsv set, Action<int> enhance)
    {
        this.set = set;
        itemCards = [.. set.ItemId.Select(id => new LinkingItemViewUI(ItemLinkingService.GetItems(set.Type), id, CardSize))];
        enhanceBtn.Clicked = () =>
        {
            if (CanEnhance)
            {
                enhance(set.Id);
            }
            else
            {
                UIService.ShowToastNotification(Text(RefusalKey));
            }
        };
        var name = Text($"collection_{set.Type}_{set.Id}_name");
        Padding = (26, 18, 26, 28);
        Gap = 12;
        Children =
        [
            new Row { Children = [new Label(name, TextStyle.Heading) { Grow = 1 }, levelTxt] },
            new Row
            {
                Gap = 22,
                Children =
                [
                    new Row { Grow = 1, Gap = 12, Align = Anchor.TopLeft, Children = itemCards },
                    new Column { Width = 300, Gap = 12, Children = [effectRow, enhanceBtn, maxTxt] },
                ],
            },
        ];
    }

    public bool CanEnhance => PlayerService.ItemLinkingService.CanEnhance(set.Type, set.Id);

    private string RefusalKey => set.ItemId.All(id => ItemLinkingService.CheckOwnedItem(set.Type, id))
        ? LocalizeConstant.LINKING_DES
        : LocalizeConstant.LINKING_MISSING;

    /// <summary>Updates the set and its items.</summary>
    public void ReloadData()
    {
        var service = PlayerService.ItemLinkingService;
        var level = service.GetLinkingLevel(set.Type, set.Id);
        var isMax = level >= ItemLinkingService.MAX_LEVEL_ITEM_LINKING;
        levelTxt.Text = Text(LocalizeConstant.LV_X, level);
        levelTxt.Color = level > 0 ? Palette.Gold : Palette.Muted;
        effectRow.SetData(set.GetEffectStatData(level), level > 0 && !isMax ? set.GetEffectStatData(level + 1) : null);
        maxTxt.Active = isMax;
        enhanceBtn.Active = !isMax;
        enhanceBtn.SetSprite(CanEnhance);
        enhanceBtn.SetNoti(CanEnhance);
        Background = CanEnhance ? "ui/row_highlight" : "ui/row";
        foreach (var itemCard in itemCards)
        {
            itemCard.SetRequiredLevel(service.GetLinkingNextLevel(set.Type, set.Id));
        }
    }
}
