/*
 * Exposes the tutorial service and stores the saved progress of the tutorials under the name
 * player_tutorials.
 */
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
