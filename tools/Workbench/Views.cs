using Engine;

namespace Workbench;

/// <summary>The views that can be looked at and tried, each made by its key.</summary>
public static class Views
{
    private static readonly Dictionary<string, Func<Node>> All = new()
    {
        ["sample_toolkit"] = static () => new ToolkitSample(),
    };

    /// <summary>What makes a view, or none for a key that no view has.</summary>
    public static Func<Node>? Find(string key) => All.GetValueOrDefault(key);
}
