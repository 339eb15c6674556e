using Cheat;
using Gameplay;

namespace PlayerData;

public sealed partial class CheatTabs
{
    public CheatTab Mode { get; } = new(CheatTabType.mode, "Mode", static row =>
    {
        var mode = row.Choice(GameModes.Known);
        row.Button("Go", () =>
        {
            UIService.CloseModal(row);
            Singleton.Of<GameplayModeController>().OpenGameplayMode(mode.Value);
        });
    });
}
