/*
 * Connects the tutorial service, its save entry and a cheat row to the shared partial classes.
 */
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

public sealed partial class CheatRows
{
    public CheatRowDefinition Tutorial { get; } = new(CheatRowType.tutorial, "Tutorial", static row =>
    {
        var tutorial = row.AddChoice<TutorialFeatureType>();
        var step = row.AddNumber("step");
        // Both values are read on click, and CheatTutorial rejects a step below 1 or above the
        // tutorial's step count.
        row.AddButton("Begin", () => PlayerService.TutorialService.CheatTutorial(tutorial.Value, step.Value));
    });
}
