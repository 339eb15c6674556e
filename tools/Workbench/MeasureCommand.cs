namespace Workbench;

public sealed class MeasureCommand : ICommand
{
    private static readonly Dictionary<string, Action<Arguments>> Others = new()
    {
        ["art"] = static _ => ArtMeasure.Run(),
        ["drawing"] = static _ => DrawingMeasure.Run(),
        ["scene"] = static _ => SceneMeasure.Run(),
        ["saves"] = static _ => SavesMeasure.Run(),
        ["home"] = HomeMeasure.Run,
        ["memory"] = MemoryMeasure.Run,
        ["day"] = DayMeasure.Run,
    };

    public string Name => "measure";

    public string Usage => $"[{string.Join('|', Others.Keys)}] {Visitor.Usage}";

    public string Help =>
        """
        Measures the start, frames and memory of the game in a window with a crowded battle. The last line is JSON.
                art      the time to bake all pictures, and to load them from the cache
                drawing  the time to draw a crowded battle
                scene    how fast the game runs without drawing
                saves    how long saving stops the game
                home     the frames on each page of the menu
                memory   the memory after every view was opened
                day      the processor time while the window is open and nobody uses it
        """;

    public int Run(Arguments arguments)
    {
        if (arguments.Option("tour") is { } toured)
        {
            MemoryMeasure.Tour(toured);
        }
        else if (arguments.Option("day") is { } watched)
        {
            DayMeasure.Watch(watched, arguments);
        }
        else if (arguments.Option("window") is { } device)
        {
            new FrameWatch().Run(device, arguments.Option("shot"));
        }
        else if (arguments.Count == 0)
        {
            FrameMeasure.Run();
        }
        else if (Others.TryGetValue(arguments[0], out var run))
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
