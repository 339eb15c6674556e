using System.Reflection;

namespace Workbench;

/// <summary>
/// Finds memory leaks: counts all objects that the game references, by type, and compares the counts.
/// </summary>
internal sealed class ObjectCounter
{
    private const BindingFlags AllFields = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private static readonly Dictionary<Type, FieldInfo[]> FieldsByType = [];

    private readonly List<Dictionary<string, int>> counts = [];

    /// <summary>Counts all objects that can be reached from the game or a static field.</summary>
    public void Count()
    {
        var countsByType = new Dictionary<string, int>();
        var visited = new HashSet<object>(ReferenceEqualityComparer.Instance);
        var unvisited = new Stack<object>();
        Visit(Game.Current);
        foreach (var field in new[] { typeof(Game).Assembly, typeof(PlayerService).Assembly }
                     .SelectMany(static assembly => assembly.GetTypes())
                     .Where(static type => !type.ContainsGenericParameters)
                     .SelectMany(static type => type.GetFields(BindingFlags.Static | AllFields)).Where(static field => !field.IsLiteral))
        {
            Visit(field.GetValue(null));
        }

        while (unvisited.TryPop(out var item))
        {
            var type = item.GetType();
            AddCount(type.ToString(), 1);
            if (item is not Array array)
            {
                Array.ForEach(GetFields(type), field => Visit(field.GetValue(item)));
            }
            else if (!CanReference(type.GetElementType()!))
            {
                AddCount($"elements of {type}", array.Length);
            }
            else
            {
                foreach (var element in array)
                {
                    Visit(element);
                }
            }
        }

        counts.Add(countsByType);

        void AddCount(string type, int number) => countsByType[type] = countsByType.GetValueOrDefault(type) + number;

        void Visit(object? target)
        {
            if (target is not (null or string or System.Reflection.Pointer or MemberInfo or Assembly or Module or Thread) &&
                !target.GetType().IsPrimitive &&
                (target is ValueType || visited.Add(target)))
            {
                unvisited.Push(target);
            }
        }
    }

    /// <summary>
    /// Returns a line for each type whose number has grown from each count to the next, the fastest first.
    /// </summary>
    public IEnumerable<string> FindGrowingTypes() => counts[^1]
        .Where(type => counts.Zip(counts.Skip(1), (before, after) =>
            before.GetValueOrDefault(type.Key) < after.GetValueOrDefault(type.Key)).All(static hasGrown => hasGrown))
        .OrderByDescending(type => type.Value - counts[0].GetValueOrDefault(type.Key))
        .Select(type => $"{string.Join(" ", counts.Select(count => $"{count.GetValueOrDefault(type.Key),8}"))}  {type.Key}");

    // Whether a value of this type can reference other objects.
    private static bool CanReference(Type type) => !type.IsPrimitive && !type.IsPointer && !type.IsEnum &&
        (!type.IsValueType || Array.Exists(GetFields(type), static field => CanReference(field.FieldType)));

    private static FieldInfo[] GetFields(Type type)
    {
        if (!FieldsByType.TryGetValue(type, out var fields))
        {
            var allFields = new List<FieldInfo>();
            for (var declaringType = type; declaringType is not null; declaringType = declaringType.BaseType)
            {
                allFields.AddRange(declaringType.GetFields(BindingFlags.Instance | AllFields)
                    .Where(static field => CanReference(field.FieldType)));
            }

            FieldsByType[type] = fields = [.. allFields];
        }

        return fields;
    }
}
