namespace Workbench;

public sealed class PrepareCommand : ICommand
{
    public string Name => "prepare";

    public string Usage => "FOLDER " + PlayerSetup.Usage;

    public string Help =>
        "Creates the data folder of a player at the given main quest. To continue playing from there, start the game " +
        "with --data FOLDER.";

    public int Run(Arguments arguments)
    {
        SavePlayer(Directory.CreateDirectory(arguments[0]).FullName, arguments);
        return 0;
    }

    /// <summary>Saves the progress of a player into an existing folder.</summary>
    public static void SavePlayer(string folder, Arguments arguments)
    {
        var startTask = Task.CompletedTask;
        using var host = new HeadlessHost(
            new GameOptions { DataFolder = folder, ContentFolder = ContentFolder.Find(), Draws = false },
            _ => startTask = StartAndSave(new PlayerSetup(arguments)));
        host.WaitFor(() => startTask.IsCompleted);
        startTask.GetAwaiter().GetResult();
    }

    private static async Task StartAndSave(PlayerSetup setup)
    {
        // While cheats are on, features cannot save at once, so nothing is saved if a cheat fails halfway.
        PlayerService.ChangeCheatStatus();
        await Views.StartGame(setup);
        PlayerService.TutorialService.SetPlayStoryGame();
        await Singleton.Of<PlayerSaveLoadService>().ForceSaveAll(ignoreIsCheating: true);
    }
}
