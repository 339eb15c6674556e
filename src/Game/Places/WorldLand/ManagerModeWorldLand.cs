using Sound;

namespace Gameplay.Mode.WorldLand;

/// <summary>The game mode of the world land. It has no battle, only the screen with the map of all lands.</summary>
public sealed class ManagerModeWorldLand : ManagerModeBase
{
    public override GameplayMode GameplayMode => GameplayMode.world_land;

    public override async Task OnOpenModeAsync()
    {
        await base.OnOpenModeAsync();
        UIService.ActiveActivityHubMainMenu(false);
        PlayMusic(AudioClipName.bgm_world_land);
        await OpenScreen(ScreenType.screen_world_land);
    }

    public override void OnCloseMode()
    {
        base.OnCloseMode();
        UIService.ActiveActivityHubMainMenu(true);
    }

    // Nothing to set up: this mode has no scene that the camera could show.
    protected override void SetUpCamera()
    {
    }
}
