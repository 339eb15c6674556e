using System.Reflection;

namespace Workbench;

/// <summary>Finds memory leaks: counts all objects that the game holds, by type, and compares the counts.</summary>
internal sealed class Census
{
    private const BindingFlags OfObjects = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private const BindingFlags OfClasses = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private static readonly Dictionary<Type, FieldInfo[]> Fields = [];

    private readonly List<Dictionary<string, int>> counts = [];

    /// <summary>Counts all objects that can be reached from the game or a static field.</summary>
    public void Take()
    {
        var count = new Dictionary<string, int>();
        var seen = new HashSet<object>(ReferenceEqualityComparer.Instance);
        var waiting = new Stack<object>();
        Visit(Game.Current);
        foreach (var field in new[] { typeof(Game).Assembly, typeof(PlayerService).Assembly }
                     .SelectMany(static assembly => assembly.GetTypes())
                     .Where(static type => !type.ContainsGenericParameters)
                     .SelectMany(static type => type.GetFields(OfClasses)).Where(static field => !field.IsLiteral))
        {
            Visit(field.GetValue(null));
        }

        while (waiting.TryPop(out var one))
        {
            var type = one.GetType();
            Add(type.ToString(), 1);
            if (one is not Array array)
            {
                Array.ForEach(FieldsOf(type), field => Visit(field.GetValue(one)));
            }
            else if (!Holds(type.GetElementType()!))
            {
                Add($"places in {type}", array.Length);
            }
            else
            {
                foreach (var item in array)
                {
                    Visit(item);
                }
            }
        }

        counts.Add(count);

        void Add(string kind, int number) => count[kind] = count.GetValueOrDefault(kind) + number;

        void Visit(object? found)
        {
            if (found is not (null or string or System.Reflection.Pointer or MemberInfo or Assembly or Module or Thread) &&
                !found.GetType().IsPrimitive &&
                (found is ValueType || seen.Add(found)))
            {
                waiting.Push(found);
            }
        }
    }

    /// <summary>Returns the types whose number has grown from each count to the next, the fastest first.</summary>
    public IEnumerable<string> Growing() => counts[^1]
        .Where(kind => counts.Zip(counts.Skip(1), (before, after) =>
            before.GetValueOrDefault(kind.Key) < after.GetValueOrDefault(kind.Key)).All(static grew => grew))
        .OrderByDescending(kind => kind.Value - counts[0].GetValueOrDefault(kind.Key))
        .Select(kind => $"{string.Join(" ", counts.Select(count => $"{count.GetValueOrDefault(kind.Key),8}"))}  {kind.Key}");

    // Whether a value of this type can lead to other objects.
    private static bool Holds(Type type) => !type.IsPrimitive && !type.IsPointer && !type.IsEnum &&
        (!type.IsValueType || Array.Exists(FieldsOf(type), static field => Holds(field.FieldType)));

    private static FieldInfo[] FieldsOf(Type type)
    {
        if (!Fields.TryGetValue(type, out var fields))
        {
            var all = new List<FieldInfo>();
            for (var at = type; at is not null; at = at.BaseType)
            {
                all.AddRange(at.GetFields(OfObjects).Where(static field => Holds(field.FieldType)));
            }

            Fields[type] = fields = [.. all];
        }

        return fields;
    }
}
