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
        "Measures what the game costs in its window while very much happens, and ends in a line of JSON; or something else.";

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
            throw new UsageException($"There is no measure {arguments[0]}.");
        }

        return 0;
    }
}
