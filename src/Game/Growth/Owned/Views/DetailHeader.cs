namespace Owned;

/// <summary>The header of the modal with an item's details: its picture, rarity, level and copies.</summary>
public sealed class DetailHeader : Row
{
    private const float PopTime = 0.12f;

    private readonly OwnedItems items;
    private readonly int id;
    private readonly Box banner;
    private readonly Label levelTxt = new(TextStyle.Title with { Size = 50 });
    private readonly Label copiesTxt = new(TextStyle.Strong);
    private readonly ProcessLevelItemUI processLevel = new(40) { Glides = true };
    private readonly Row equippedObj;
    private int level;

    /// <param name="portrait">The picture of the item, as large as there is room.</param>
    /// <param name="labels">Further labels, such as the types of a pet.</param>
    public DetailHeader(OwnedItems items, int id, Node portrait, IEnumerable<Node> labels)
    {
        this.items = items;
        this.id = id;
        var rarity = items.GetRarity(id);
        var card = new BannerCard { CardBackground = LoadSpriteService.LoadHolderRaritySprite(rarity) };
        banner = new Box { Width = 306, Height = 336, Children = [card, portrait] };
        equippedObj = new Row
        {
            Gap = 10,
            Children =
            [
                new Picture("icon_menu/check") { Size = 44 },
                new Label(
                    Text(items is SlottedItems ? LocalizeConstant.IN_BATTLE : LocalizeConstant.EQUIPPED),
                    TextStyle.Strong with { Color = Palette.Good }),
            ],
        };
        Gap = 34;
        Align = Anchor.TopLeft;
        Children =
        [
            banner,
            new Column
            {
                Grow = 1,
                Gap = 10,
                Padding = (0, 8, 6, 0),
                Children =
                [
                    new Pill(Text(rarity.ToString()), RarityService.GetColor(rarity)) { Anchor = Anchor.Left },
                    new Row { Gap = 16, Children = [levelTxt, MakeLabel($"/ {OwnedConstant.LEVEL_MAX}")] },
                    new Row { SpreadsChildren = true, Children = [MakeLabel(Text(LocalizeConstant.COPIES)), copiesTxt] },
                    processLevel,
                    new Row { Gap = 12, MinHeight = 50, Children = [equippedObj, .. labels] },
                ],
            },
        ];
    }

    /// <summary>Shows the present level and copies. The picture pops when the level has risen.</summary>
    public void LoadData()
    {
        var levelBefore = level;
        level = items.GetLevel(id);
        if (levelBefore > 0 && level > levelBefore)
        {
            banner.Animate().ScaleTo(1.07f, PopTime, Ease.Out).ScaleTo(1, PopTime);
        }

        var isMax = items.IsMaxLevel(id);
        levelTxt.Text = Text(LocalizeConstant.LV_X, level);
        copiesTxt.Text = isMax && items.Table.Find(id + 1) is not null
            ? $"{items.GetFragmentOwned(id)}/{OwnedConstant.FUSE_NUMBER}"
            : "";
        processLevel.SetData(items.GetFragmentOwned(id), items.GetFragmentRequire(level), isMax);
        equippedObj.Active = items.IsEquipped(id);
    }

    private static Label MakeLabel(string text) => new(text, TextStyle.Secondary with { Size = 31 });
}
