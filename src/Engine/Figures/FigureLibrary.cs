namespace Engine;

/// <summary>The figures of a game, each loaded once, and the motions of their rigs.</summary>
internal sealed class FigureLibrary
{
    private readonly Dictionary<string, FigureData> figures = [];
    private readonly Dictionary<string, MotionFile> sheets = [];

    public FigureData Get(string key)
    {
        if (!figures.TryGetValue(key, out var figure))
        {
            var drawing = Game.Current.Pictures.Open(key);
            var rig = drawing is null ? "biped" : drawing["rig"] ?? "";
            figures[key] = figure = new FigureData(drawing, rig.Length > 0 ? Sheet(rig) : MotionFile.Empty,
                Sheet(Path.Combine("figures", Path.GetFileName(key))));
        }

        return figure;
    }

    private MotionFile Sheet(string name)
    {
        if (!sheets.TryGetValue(name, out var sheet))
        {
            var file = Path.Combine(Game.Current.Options.ContentFolder, "motions", name + ".json");
            sheets[name] = sheet = MotionFile.Read(file);
        }

        return sheet;
    }
}
