using Engine;
using Foundation.Singletons;
using PlayerData;
using Start;
using UI;

/// <summary>Stays from the first frame to the last: begins the game, hears the back key, and saves when the player leaves.</summary>
public sealed class Initialize : Component, IUpdate
{
    /// <summary>Shows the first picture, and goes on from there.</summary>
    public void StartGame()
    {
        UIController.Activities.Show(ActivityType.activity_splash_art, playAnimation: false).Forget();
        UIController.Activities.Show(ActivityType.activity_start_game, playAnimation: false).Forget();
    }

    /// <summary>Begins the first battle, after the story if there is one to tell.</summary>
    public Task PlayGame() => Singleton.Of<StartUp>().Play();

    /// <summary>Sets how fast battles run.</summary>
    public void SetTimeScale(float timeScale) => Clock.Scale = timeScale;

    void IUpdate.Update()
    {
        if (Game.Input.TakeBack())
        {
            UIService.OnAndroidBackButtonTrigger().Forget();
        }
    }

    protected override void Created()
    {
        Game.Paused += Save;
        Game.Quitting += Save;
    }

    private static void Save() => Singleton.Of<PlayerSaveLoadService>().ForceSaveAll(ignoreIsCheating: false);
}
