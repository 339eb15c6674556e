using Sound;

namespace Gameplay.Mode.WorldLand;

/// <summary>The map of the lands in the clouds. Nobody fights here: the map is a screen.</summary>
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

    // There is no road to look along.
    protected override void SetUpCamera()
    {
    }
}
