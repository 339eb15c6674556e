using Gameplay;

namespace UI;

public partial class SheetDungeonUI
{
    public override IReadOnlyList<Sample> Samples =>
    [
        new("first time"),
        new("beaten") { Prepare = () => SetSampleProgress(12, 2) },
        new("no key") { Prepare = () => SetSampleProgress(140, 0) },
    ];

    private void SetSampleProgress(int level, int keys)
    {
        if (Kind.Mode == GameplayMode.trait_dungeon)
        {
            Dungeons.OnDungeonTraitFinish(level);
        }
        else
        {
            for (var beatenLevel = 1; beatenLevel < level; beatenLevel++)
            {
                Dungeons.OnDungeonWin(Kind.Mode, beatenLevel);
            }
        }

        Dungeons.SetSelectedDungeonLevel(Kind.Mode, keys > 0 ? level - 1 : level);
        PlayerService.MoneyService.SetMoney(Kind.Key, new BigNumber(UnitType.normal, keys));
    }
}
