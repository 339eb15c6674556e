using Engine;
using Localize;

namespace Workbench;

/// <summary>The views that can be looked at and tried, each made by its key.</summary>
public static class Views
{
    private static readonly Dictionary<string, Func<Node>> All = new()
    {
        ["sample_figures"] = static () => new FiguresSample(),
        ["sample_time"] = static () => new TimeSample(),
        ["sample_toolkit"] = static () => new ToolkitSample(),
        ["sample_world"] = static () => new WorldSample(),
    };

    /// <summary>What makes a view, or none for a key that no view has.</summary>
    public static Func<Node>? Find(string key) => All.GetValueOrDefault(key);

    /// <summary>Shows a view in a language, once the texts have been read.</summary>
    public static async Task Show(Func<Node> make, string language)
    {
        await LocalizeService.Initialize();
        LocalizeService.SelectLocalize(
            LocalizeService.AvailableLocales.FirstOrDefault(locale => locale.Identifier == language) ??
            throw new UsageException($"There are no texts in {language}."));
        Game.Current.Interface.Add(make());
    }
}
