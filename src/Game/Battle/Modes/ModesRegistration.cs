using Cheat;
using Gameplay;

namespace PlayerData;

public sealed partial class CheatTabs
{
    public CheatTab Mode { get; } = new(CheatTabType.mode, "Mode", static row =>
    {
        var mode = row.Choice(GameModes.Known);
        var level = row.Number("dungeon level");
        row.Button("Go", () =>
        {
            if (!level.IsEmpty)
            {
                PlayerService.DungeonService.CheatSelectedDungeonLevel(mode.Value, level.Value);
            }

            UIService.CloseModal(row);
            Singleton.Of<GameplayModeController>().OpenGameplayMode(mode.Value);
        });
    });
}
