using System.Reflection;

namespace ScreenNavigator;

/// <summary>Creates the examples of all <see cref="ISampled"/> widgets, by the names of their classes.</summary>
public static class Widgets
{
    public static readonly IReadOnlyDictionary<string, Func<Node>> Samples = typeof(Widgets).Assembly.GetTypes()
        .Where(static type => type.IsClass && type.IsAssignableTo(typeof(ISampled)))
        .Select(static type => type.GetMethod(nameof(ISampled.MakeSample)))
        .OfType<MethodInfo>()
        .ToDictionary(static method => method.DeclaringType!.Name, static method => method.CreateDelegate<Func<Node>>());
}
