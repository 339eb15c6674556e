using Cheat;
using Tutorial;

namespace PlayerData;

public static partial class PlayerService
{
    public static TutorialService TutorialService => Get<TutorialService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerTutorialCollection> TutorialCollection { get; } = new("player_tutorials");
}

public sealed partial class CheatTabs
{
    public CheatTab Tutorial { get; } = new(CheatTabType.tutorial, "Tutorial", static row =>
    {
        var tutorial = row.Choice<TutorialFeatureType>();
        var step = row.Number("step");
        row.Button("Begin", () => PlayerService.TutorialService.CheatTutorial(tutorial.Value, step.Value));
    });
}
