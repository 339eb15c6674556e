[assembly: SheetView<SheetDungeonTraitUI>(SheetType.sheet_dungeon_trait)]

namespace UI;

/// <summary>The tab of the trait dungeon. Fights begin at level 1; the selected level only counts for sweeps.</summary>
public sealed class SheetDungeonTraitUI : SheetDungeonUI
{
    protected override bool CanSweep => Dungeons.IsPlayedTraitDungeon();

    protected override float EnemyX => 690;

    protected override Node MakeReward() => new ScalingBox
    {
        Grow = 1,
        Background = "ui/well",
        ContentHeight = RewardAreaHeight,
        MaxScale = 1.6f,
        Children =
        [
            new Row
            {
                Padding = 34,
                Gap = 30,
                Children =
                [
                    new Picture("icon_currency/trait_key") { Size = 170 },
                    new Label(Text(LocalizeConstant.TRAIT_DUNGEON_DES), TextStyle.Message) { Grow = 1, Wraps = true },
                ],
            },
        ],
    };

    protected override string GetLevelText(int level) =>
        Dungeons.IsPlayedTraitDungeon() && level == Dungeons.GetCurrentDungeonLevel(Kind.Mode)
            ? Text(LocalizeConstant.BEST_LEVEL_X, level)
            : base.GetLevelText(level);
}
