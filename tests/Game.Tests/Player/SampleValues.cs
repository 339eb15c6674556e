using System.Collections;
using System.Reflection;

namespace Game.Tests.Player;

/// <summary>
/// Fills saved objects with values that differ from the defaults, and describes their content as text.
/// </summary>
/// <remarks>Properties with a public setter, lists and dictionaries are expected to be saved.</remarks>
internal sealed class SampleValues(Random random)
{
    public void FillProperties(object item, int entryCount = 2)
    {
        foreach (var property in SavedProperties(item.GetType()))
        {
            var type = property.PropertyType;
            var value = property.GetValue(item);
            if (value is IList list && type.IsGenericType)
            {
                list.Clear();
                for (var i = 0; i < entryCount; i++)
                {
                    list.Add(MakeValue(type.GetGenericArguments()[0], null, entryCount));
                }
            }
            else if (value is IDictionary dictionary)
            {
                dictionary.Clear();
                for (var i = 0; i < entryCount; i++)
                {
                    var entry = MakeValue(type.GetGenericArguments()[1], null, entryCount)!;
                    var id = SavedProperties(entry.GetType()).First(id => id.PropertyType == type.GetGenericArguments()[0]);
                    dictionary[id.GetValue(entry)!] = entry;
                }
            }
            else
            {
                property.SetValue(item, MakeValue(type, value, entryCount));
            }
        }
    }

    /// <summary>Describes the whole content of an object.</summary>
    public static string Describe(object? item) => item switch
    {
        null => "none",
        ISaved =>
            $"{{ {string.Join(", ", SavedProperties(item.GetType()).Select(field => Describe(item, field)))} }}",
        IDictionary dictionary => $"[{string.Join(", ", dictionary.Values.Cast<object>().Select(Describe).Order())}]",
        string text => text,
        IEnumerable list => $"[{string.Join(", ", list.Cast<object>().Select(Describe))}]",
        BigNumber number => string.Join(' ', number.ToUnits()),
        DateTime time => time.ToString("O"),
        _ => item.ToString()!,
    };

    private static string Describe(object item, PropertyInfo property) => $"{property.Name} = {Describe(property.GetValue(item))}";

    private static IEnumerable<PropertyInfo> SavedProperties(Type type) => type.GetProperties()
        .Where(property => property.DeclaringType != typeof(BasePlayerComponent) && property.GetIndexParameters().Length == 0 &&
            (property.SetMethod is { IsPublic: true } ||
             typeof(IDictionary).IsAssignableFrom(property.PropertyType) || typeof(IList).IsAssignableFrom(property.PropertyType)));

    private object? MakeValue(Type type, object? currentValue, int entryCount)
    {
        if (type.IsEnum)
        {
            var values = Enum.GetValues(type).Cast<object>()
                .Where(value => !value.Equals(currentValue ?? Activator.CreateInstance(type))).ToArray();
            return values[random.Next(values.Length)];
        }

        if (typeof(ISaved).IsAssignableFrom(type))
        {
            var item = Activator.CreateInstance(type)!;
            FillProperties(item, entryCount);
            return item;
        }

        return type.Name switch
        {
            nameof(Boolean) => !(bool)(currentValue ?? false),
            nameof(Int32) => random.Next(1000, int.MaxValue),
            nameof(Int64) => random.NextInt64(1L << 40),
            nameof(Single) => random.NextSingle(),
            nameof(Double) => random.NextDouble(),
            nameof(String) => $"text {random.Next()}",
            nameof(DateTime) => DateTime.UnixEpoch.AddSeconds(random.Next()),
            nameof(BigNumber) => new BigNumber(UnitType.C, random.NextDouble() * 1000),
            nameof(ResourceItem) => new ResourceItem(ResourceType.pet, random.Next(), random.Next(1, 1000), random.Next()),
            _ => currentValue,
        };
    }
}
