using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Resource;
using Document = System.Collections.Generic.IReadOnlyDictionary<string, object?>;

namespace PlayerData;

/// <summary>The saved form of an object. Each line of its description writes a value under its key, or reads it back.</summary>
/// <remarks>
/// <code>
/// HeroUsing = fields.Value("hero_using", HeroUsing);
/// fields.Items("hero_owned", HeroOwned, static hero => hero.HeroType);
/// </code>
/// A missing key leaves what is there, so that old files can be read for ever; a key that no line names is left out. A
/// value of another kind makes the whole file or document unreadable.
/// </remarks>
public sealed class SavedFields
{
    private readonly Document saved;
    private readonly Dictionary<string, object?>? written;
    private readonly bool forDevice;

    private SavedFields(Document saved) => this.saved = saved;

    private SavedFields(bool forDevice)
    {
        saved = written = [];
        this.forDevice = forDevice;
    }

    /// <summary>For what stays on this device and never reaches the cloud.</summary>
    public SavedFields OnDevice => written is null || forDevice ? this : new SavedFields(forDevice);

    /// <summary>The document of an object as it is now.</summary>
    public static Document Write(ISaved item, bool forDevice)
    {
        var fields = new SavedFields(forDevice);
        item.Describe(fields);
        return fields.saved;
    }

    /// <summary>A new object with what a document holds.</summary>
    public static T Read<T>(Document document)
        where T : ISaved, new()
    {
        var item = new T();
        item.Describe(new SavedFields(document));
        return item;
    }

    public bool Value(string key, bool value) => Exchange(key, value, static now => now, static saved => saved);

    /// <summary>Of a larger number that was saved, the low 32 bits.</summary>
    public int Value(string key, int value) =>
        Exchange(key, value, static now => (long)now, static saved => unchecked((int)saved));

    public long Value(string key, long value) => Exchange(key, value, static now => now, static saved => saved);

    public float Value(string key, float value) =>
        Exchange(key, value, static now => (double)now, static saved => (float)saved);

    public double Value(string key, double value) => Exchange(key, value, static now => now, static saved => saved);

    public string Value(string key, string value) => Exchange(key, value, static now => now, static saved => saved);

    /// <summary>A moment in UTC.</summary>
    public DateTime Value(string key, DateTime value) => Exchange(key, value, static now => now, static saved => saved);

    /// <summary>An enumeration, saved as its number.</summary>
    public T Value<T>(string key, T value)
        where T : struct, Enum => Exchange(key, value, ToNumber, ToEnum<T>);

    public BigNumber Value(string key, BigNumber value) => Exchange(key, value, ToMap, ToBigNumber);

    public ResourceItem Value(string key, ResourceItem value) => Exchange(key, value, ToMap, ToResource);

    /// <summary>An object inside this one, or none.</summary>
    [return: NotNullIfNotNull(nameof(item))]
    public T? Item<T>(string key, T? item)
        where T : class, ISaved, new() => Exchange(
            key, item, now => now is null ? null : ToMap(now), static found => Read<T>(found!));

    public void Values(string key, List<int> list) =>
        Exchange(key, list, static now => (long)now, static (long saved) => unchecked((int)saved));

    public void Values<T>(string key, List<T> list)
        where T : struct, Enum => Exchange(key, list, ToNumber, ToEnum<T>);

    public void Values(string key, List<ResourceItem> list) => Exchange(key, list, ToMap, ToResource);

    public void Items<T>(string key, List<T> list)
        where T : class, ISaved, new() => Exchange(key, list, ToMap, Read<T>);

    /// <summary>Objects in a map. Each is filed under the id that it gives itself; of two with the same, the first stays.</summary>
    public void Items<TKey, T>(string key, Dictionary<TKey, T> map, Func<T, TKey> id)
        where TKey : notnull
        where T : class, ISaved, new() => Exchange(key, map, ToMap, entries =>
        {
            map.Clear();
            foreach (var entry in entries.Values)
            {
                var item = Read<T>((Document)entry!);
                map.TryAdd(id(item), item);
            }

            return map;
        });

    private static long ToNumber<T>(T value)
        where T : struct, Enum => Convert.ToInt64(value, CultureInfo.InvariantCulture);

    private static T ToEnum<T>(long number)
        where T : struct, Enum => (T)Enum.ToObject(typeof(T), number);

    private static Document ToMap(BigNumber number) => number.ToUnits().ToDictionary(
        static unit => unit.UnitType.ToString(),
        static object? (unit) => new Dictionary<string, object?>
        {
            ["unit_type"] = (long)unit.UnitType,
            ["unit_value"] = (double)unit.UnitValue,
        });

    private static BigNumber ToBigNumber(Document units)
    {
        var number = BigNumber.Zero;
        foreach (var unit in units.Values)
        {
            var fields = new SavedFields((Document)unit!);
            number += new Unit(fields.Value("unit_type", UnitType.normal), fields.Value("unit_value", 0f));
        }

        return number;
    }

    private static Document ToMap(ResourceItem line) => new Dictionary<string, object?>
    {
        ["resource_type"] = (long)line.ResourceType,
        ["resource_id"] = (long)line.ResourceId,
        ["resource_data"] = (long)line.ResourceData,
        ["resource_value"] = ToMap(line.ResourceBigNumber),
    };

    private static ResourceItem ToResource(Document line)
    {
        var fields = new SavedFields(line);
        return new ResourceItem(
            fields.Value("resource_type", ResourceType.money),
            fields.Value("resource_id", 0),
            fields.Value("resource_value", BigNumber.Zero),
            fields.Value("resource_data", 0));
    }

    private Document ToMap(ISaved item) => Write(item, forDevice);

    private Document ToMap<TKey, T>(Dictionary<TKey, T> map)
        where TKey : notnull
        where T : ISaved
    {
        var entries = new Dictionary<string, object?>(map.Count);
        foreach (var (id, item) in map)
        {
            entries.Add(Convert.ToString(id, CultureInfo.InvariantCulture)!, ToMap(item));
        }

        return entries;
    }

    private void Exchange<T, TSaved>(string key, List<T> list, Func<T, TSaved> write, Func<TSaved, T> read) => Exchange(
        key, list, now => now.ConvertAll(item => (object?)write(item)), (IReadOnlyList<object?> saved) =>
        {
            list.Clear();
            list.AddRange(saved.Select(entry => read((TSaved)entry!)));
            return list;
        });

    private T Exchange<T, TSaved>(string key, T value, Func<T, TSaved> write, Func<TSaved, T> read)
    {
        if (written is not null)
        {
            written.Add(key, write(value));
            return value;
        }

        return saved.GetValueOrDefault(key) switch
        {
            null => value,
            TSaved found => read(found),
            var other => throw new InvalidDataException($"\"{key}\" is a {other.GetType().Name}, not a {typeof(TSaved).Name}."),
        };
    }
}
