/*
 * Builds one row of the world level list from the level's data and the world level passed in. The
 * constructor compares the two once, and nothing here updates the row later, so a changed world
 * level needs a new row.
 */
namespace WorldLand;

/// <summary>A row in the list of world levels, with the level and its reward.</summary>
public sealed class WorldLevelElement : Row
{
    public WorldLevelElement(WorldLevelDataCsv data, int worldLevel)
    {
        // A land reward gets a larger picture without preview or amount, and a "new land" line
        // under its name instead.
        var isLand = data.Reward.ResourceType == ResourceType.land;
        var reward = new ModuleUiItemReward(isLand ? 128 : 112) { Anchor = Anchor.Middle };
        reward.InitData(data.Reward, isShowPreview: !isLand);
        reward.Amount.Active = !isLand;
        Height = 156;
        // Only the exact level is highlighted, while the ring and check mark cover reached levels
        // too. At world level 5, rows 1 to 5 are gold and checked, row 5 is highlighted and row 6
        // is plain.
        Background = data.Level == worldLevel ? "ui/row_highlight" : "ui/row";
        Padding = (22, 8, 28, 12);
        Gap = 22;
        Children =
        [
            new LevelRing(84, 7, new Label($"{data.Level}", TextStyle.Heading) { Anchor = Anchor.Middle }, Palette.Panel)
            {
                Fill = data.Level <= worldLevel ? Palette.Gold : Palette.Edge,
            },
            new Box { Width = 140, Children = [reward] },
            new Column
            {
                Grow = 1,
                Gap = 4,
                Anchor = Anchor.FillWidth,
                Children =
                [
                    new Label(LocalizeService.GetLocalizeResourceName(data.Reward.ResourceType, data.Reward.ResourceId), TextStyle.Heading),
                    new Label(Text(LocalizeConstant.NEW_LAND), TextStyle.Strong with { Size = 27, Color = Palette.Gold })
                    {
                        Active = isLand,
                    },
                ],
            },
            new Picture("icon_menu/check") { Size = 62, Active = data.Level <= worldLevel },
        ];
    }
}
