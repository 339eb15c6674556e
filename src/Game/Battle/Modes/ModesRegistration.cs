using Cheat;
using Gameplay;

namespace PlayerData;

public sealed partial class CheatRows
{
    public CheatRowDefinition Mode { get; } = new(CheatRowType.mode, "Mode", static row =>
    {
        var mode = row.AddChoice(GameModes.RegisteredModes);
        var level = row.AddNumber("dungeon level");
        row.AddButton("Go", () =>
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
