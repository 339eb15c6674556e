using System.Collections;
using System.Reflection;

namespace Game.Tests.Player;

/// <summary>
/// Fills saved objects with values that differ from the defaults, and describes their content as text.
/// </summary>
/// <remarks>Properties with a public setter, lists and dictionaries are expected to be saved.</remarks>
internal sealed class Sample(Random random)
{
    public void Fill(object item, int entries = 2)
    {
        foreach (var property in Saved(item.GetType()))
        {
            var type = property.PropertyType;
            var value = property.GetValue(item);
            if (value is IList list && type.IsGenericType)
            {
                list.Clear();
                for (var i = 0; i < entries; i++)
                {
                    list.Add(Make(type.GetGenericArguments()[0], null, entries));
                }
            }
            else if (value is IDictionary map)
            {
                map.Clear();
                for (var i = 0; i < entries; i++)
                {
                    var entry = Make(type.GetGenericArguments()[1], null, entries)!;
                    map[Saved(entry.GetType()).First(id => id.PropertyType == type.GetGenericArguments()[0]).GetValue(entry)!] = entry;
                }
            }
            else
            {
                property.SetValue(item, Make(type, value, entries));
            }
        }
    }

    /// <summary>Describes the whole content of an object.</summary>
    public static string Tell(object? item) => item switch
    {
        null => "none",
        ISaved =>
            $"{{ {string.Join(", ", Saved(item.GetType()).Select(property => $"{property.Name} = {Tell(property.GetValue(item))}"))} }}",
        IDictionary map => $"[{string.Join(", ", map.Values.Cast<object>().Select(Tell).Order())}]",
        string text => text,
        IEnumerable list => $"[{string.Join(", ", list.Cast<object>().Select(Tell))}]",
        BigNumber number => string.Join(' ', number.ToUnits()),
        DateTime time => time.ToString("O"),
        _ => item.ToString()!,
    };

    private static IEnumerable<PropertyInfo> Saved(Type type) => type.GetProperties()
        .Where(property => property.DeclaringType != typeof(BasePlayerComponent) && property.GetIndexParameters().Length == 0 &&
            (property.SetMethod is { IsPublic: true } ||
             typeof(IDictionary).IsAssignableFrom(property.PropertyType) || typeof(IList).IsAssignableFrom(property.PropertyType)));

    private object? Make(Type type, object? now, int entries)
    {
        if (type.IsEnum)
        {
            var values = Enum.GetValues(type).Cast<object>().Where(value => !value.Equals(now ?? Activator.CreateInstance(type))).ToArray();
            return values[random.Next(values.Length)];
        }

        if (typeof(ISaved).IsAssignableFrom(type))
        {
            var item = Activator.CreateInstance(type)!;
            Fill(item, entries);
            return item;
        }

        return type.Name switch
        {
            nameof(Boolean) => !(bool)(now ?? false),
            nameof(Int32) => random.Next(1000, int.MaxValue),
            nameof(Int64) => random.NextInt64(1L << 40),
            nameof(Single) => random.NextSingle(),
            nameof(Double) => random.NextDouble(),
            nameof(String) => $"text {random.Next()}",
            nameof(DateTime) => DateTime.UnixEpoch.AddSeconds(random.Next()),
            nameof(BigNumber) => new BigNumber(UnitType.C, random.NextDouble() * 1000),
            nameof(ResourceItem) => new ResourceItem(ResourceType.pet, random.Next(), random.Next(1, 1000), random.Next()),
            _ => now,
        };
    }
}
