using System.Reflection;

namespace ScreenNavigator;

/// <summary>The registered views of the game by their keys.</summary>
public static class Views
{
    private static readonly Dictionary<Enum, ViewAttribute> All =
        typeof(Views).Assembly.GetCustomAttributes<ViewAttribute>().ToDictionary(static view => view.Key);

    public static IReadOnlyCollection<Enum> Keys => All.Keys;

    /// <summary>Registers a view that is in another assembly.</summary>
    public static void Add(ViewAttribute view) => All[view.Key] = view;

    /// <summary>Returns the registration of a view, or null.</summary>
    public static ViewAttribute? Find(Enum key) => All.GetValueOrDefault(key);

    public static View Make(Enum key)
    {
        var view = (Find(key) ?? throw new KeyNotFoundException($"No view has the key {key}.")).Make();
        view.Name = key.ToString();
        return view;
    }
}
