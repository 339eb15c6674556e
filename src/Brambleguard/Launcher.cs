using Engine;

namespace Brambleguard;

/// <summary>Opens the game's window on a data folder and stays until it is closed.</summary>
internal static class Launcher
{
    private const string Title = "Brambleguard";

    /// <returns>The exit code.</returns>
    public static int Start(ProgramOptions options)
    {
        var folder = options.DataFolder;
        try
        {
            Directory.CreateDirectory(folder);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new HostException($"{Title} cannot keep its data in {folder}: {error.Message}", error);
        }

        using var folderLock = FolderLock.Take(folder);
        if (folderLock is null)
        {
            return FolderLock.Ring(folder)
                ? 0
                : throw new HostException($"{Title} is already running on the data in {folder}.");
        }

        using var log = new LogFile(folder);
        AppDomain.CurrentDomain.UnhandledException += (_, failure) => Fail(options, failure.ExceptionObject);

        WindowHost.Run(
            new GameOptions { DataFolder = folder, ContentFolder = ContentFolder.Find() },
            new WindowOptions
            {
                Title = Title,
                Icon = "title/icon",
                Seconds = options.Seconds,
                Frames = options.Frames,
                Shot = options.Shot,
            },
            game =>
            {
                folderLock.Answer(game).Forget();
                Build(game);
            });
        return 0;
    }

    private static void Build(Game game) => game.Interface.Add(new WindowArea
    {
        Children = [new Picture("title/splash") { Anchor = Anchor.Fill, Fit = PictureFit.Cover }],
    });

    private static void Fail(ProgramOptions options, object failure)
    {
        Log.Error($"{Title} has failed: {failure}");
        if (!options.IsTimed)
        {
            WindowHost.Tell(Title, $"{Title} had to close. What happened is written in {options.DataFolder}.");
        }
    }
}
