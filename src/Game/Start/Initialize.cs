using System.Globalization;
using Start;
using Tracking;
using UI.Model;

/// <summary>
/// The root component of the game. Starts it, handles the back key, and saves when the player leaves.
/// </summary>
public sealed class Initialize : Component, IUpdate
{
    private static PlayerSaveLoadService Saves => Singleton.Of<PlayerSaveLoadService>();

    /// <summary>Shows the title picture, loads the game, and opens the story or the first battle.</summary>
    public void StartGame() => ShowStartGameScreen().Forget();

    /// <summary>Starts the first battle. For new players this happens at the end of the story.</summary>
    public Task PlayGame() => Singleton.Of<StartUp>().StartBattle();

    void IUpdate.Update()
    {
        if (Game.Input.ConsumeBack())
        {
            UIService.OnAndroidBackButtonTrigger().Forget();
        }
    }

    protected override void Created()
    {
        Game.Paused += Save;
        Game.Quitting += Save;
    }

    private static void Save() => Saves.ForceSaveAll(ignoreIsCheating: false);

    private async Task ShowStartGameScreen()
    {
        var startTime = Clock.RealTime;
        var activities = UIController.Activities;
        await activities.Show(ActivityType.activity_splash_art, playAnimation: false);
        await activities.Show(ActivityType.activity_start_game, playAnimation: false);
        var loadingView = (ActivityStartGame)activities.Find(ActivityType.activity_start_game)!;

        await Singleton.Of<StartUp>().LoadGame(loadingView.Show);

        // While the title picture is shown, frames may wait until all of their pictures are loaded. That way the first
        // view of the game is complete.
        var bakingTimeout = Game.Pictures.BakingTimeout;
        Game.Pictures.BakingTimeout = null;
        var hasStory = !PlayerService.TutorialService.IsPlayStoryGame();
        if (hasStory)
        {
            // The story starts the first battle itself.
            await activities.Show(ActivityType.activity_story, playAnimation: false);
            await GameTask.NextFrame();
        }
        else
        {
            await PlayGame();
            await loadingView.Finish();
        }

        Game.Pictures.BakingTimeout = bakingTimeout;
        activities.Hide(ActivityType.activity_start_game).Forget();
        activities.Hide(ActivityType.activity_splash_art).Forget();
        if (!hasStory && UIController.Screens.Current is ScreenMainMenu mainScreen)
        {
            mainScreen.CheckShowPopup(200).Forget();
        }

        FirebaseTracker.LogLoadingScreen(FirebaseEventName.LOADING_SCREEN_GOING_TO_BATTLE);
        Saves.IsStart = true;
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"Load game time: {Clock.RealTime - startTime:0.00}"));
    }
}
