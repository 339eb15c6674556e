/*
 * Builds a figure's data on the first request for its key and keeps it, with motion files cached
 * separately so that figures with the same rig share one.
 */
namespace Engine;

/// <summary>A cache of the data of figures and of motion files.</summary>
internal sealed class FigureLibrary
{
    private readonly Dictionary<string, FigureData> figures = [];
    private readonly Dictionary<string, MotionFile> motionFiles = [];

    public FigureData Get(string key)
    {
        if (!figures.TryGetValue(key, out var figure))
        {
            var drawing = Game.Current.Pictures.Open(key);
            // Without a drawing the biped motions still give lengths; a drawing that names no rig
            // gets no rig motions.
            var rig = drawing is null ? "biped" : drawing["rig"] ?? "";
            // Only the last segment of the key counts here: heroes/hero_101 reads
            // motions/figures/hero_101.json.
            figures[key] = figure = new FigureData(drawing, rig.Length > 0 ? ReadMotions(rig) : MotionFile.Empty,
                ReadMotions(Path.Combine("figures", Path.GetFileName(key))));
        }

        return figure;
    }

    private MotionFile ReadMotions(string name)
    {
        if (!motionFiles.TryGetValue(name, out var motions))
        {
            var file = Path.Combine(Game.Current.Options.ContentFolder, "motions", name + ".json");
            motionFiles[name] = motions = MotionFile.Read(file);
        }

        return motions;
    }
}
