namespace Workbench;

public sealed class MeasureCommand : ICommand
{
    private static readonly Dictionary<string, Action> Measures = new()
    {
        ["art"] = ArtMeasure.Run,
        ["drawing"] = DrawingMeasure.Run,
        ["scene"] = SceneMeasure.Run,
        ["saves"] = SavesMeasure.Run,
    };

    public string Name => "measure";

    public string Usage => $"[{string.Join('|', Measures.Keys)}]";

    public string Help => "Measures how fast the game is on this machine, in one respect or in all.";

    public int Run(Arguments arguments)
    {
        var wanted = arguments.Count > 0 ? arguments[0] : null;
        if (wanted is not null && !Measures.ContainsKey(wanted))
        {
            throw new UsageException($"There is no measure {wanted}.");
        }

        foreach (var (name, run) in Measures)
        {
            if (wanted is null || wanted == name)
            {
                Console.WriteLine(name);
                run();
            }
        }

        return 0;
    }
}
