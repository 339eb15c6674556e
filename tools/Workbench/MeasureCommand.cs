namespace Workbench;

public sealed class MeasureCommand : ICommand
{
    private static readonly Dictionary<string, Action<Arguments>> Measures = new()
    {
        ["art"] = static _ => ArtMeasure.Run(),
        ["drawing"] = static _ => DrawingMeasure.Run(),
        ["scene"] = static _ => SceneMeasure.Run(),
        ["saves"] = static _ => SavesMeasure.Run(),
        ["menu"] = MenuMeasure.Run,
        ["memory"] = MemoryMeasure.Run,
        ["idle"] = IdleMeasure.Run,
    };

    public string Name => "measure";

    public string Usage => $"[{string.Join('|', Measures.Keys)}] {PlayerSetup.Usage}";

    public string Help =>
        """
        Measures the start, the frames and the memory of the game in a window with a crowded battle. The last line is JSON.
                art      the time to bake all pictures, and to load them from the cache
                drawing  the time to draw a crowded battle
                scene    how fast the game runs without drawing
                saves    for how long saving blocks the game
                menu     the time of a frame on each sheet of the menu
                memory   the memory after every view was opened
                idle     the processor time while the window is open and the player does nothing
        """;

    public int Run(Arguments arguments)
    {
        // Measurements with a window start this command again in a new process, with one of these three options. The
        // value is the data folder.
        if (arguments.Option("tour") is { } tourFolder)
        {
            MemoryMeasure.OpenEveryView(tourFolder);
        }
        else if (arguments.Option("idle") is { } idleFolder)
        {
            IdleMeasure.MeasureInWindow(idleFolder, arguments);
        }
        else if (arguments.Option("window") is { } folder)
        {
            new HeavySceneWindow().Run(folder, arguments.Option("shot"));
        }
        else if (arguments.Count == 0)
        {
            FrameMeasure.Run();
        }
        else if (Measures.TryGetValue(arguments[0], out var run))
        {
            run(arguments);
        }
        else
        {
            throw new UsageException($"There is no measurement called {arguments[0]}.");
        }

        return 0;
    }
}
