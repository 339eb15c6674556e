using Relic;
using Treasures;

namespace UI;

/// <summary>The relics of one kind, below a heading. A click on the heading collapses or expands them.</summary>
public sealed class RelicCollectionUI : Column
{
    private readonly RelicType relicType;
    private readonly Picture arrow = new("icon_menu/fold") { Size = 48 };
    private readonly Column content;

    public RelicCollectionUI(RelicType relicType)
    {
        this.relicType = relicType;
        var relics = PlayerService.RelicService.Relics;
        content = new Column
        {
            Gap = 10,
            Children = [.. relics.Table.Where(relic => relic.Kind == (int)relicType).Select(relic => new TreasureRow(relics, relic))],
        };
        var name = TextOf(LocalizeConstant.RELIC_TYPE_NAME, relicType);
        Gap = 10;
        Children =
        [
            new BaseButtonUI
            {
                Height = 84,
                Background = "ui/well",
                Padding = (30, 0, 26, 0),
                Clicked = OnClickHeading,
                Children =
                [
                    new Label(name, TextStyle.Heading with { Color = Palette.Gold }) { Grow = 1 },
                    arrow,
                ],
            },
            content,
        ];
        ShowContent();
    }

    private void OnClickHeading()
    {
        PlayerService.RelicService.SetCollapsed(relicType, content.Active);
        ShowContent();
    }

    private void ShowContent()
    {
        content.Active = !PlayerService.RelicService.IsCollapsed(relicType);
        arrow.Rotation = content.Active ? 0 : 180;
    }
}
