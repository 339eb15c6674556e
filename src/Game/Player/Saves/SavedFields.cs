using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Runtime.CompilerServices;
using Platform;
using Document = System.Collections.Generic.IReadOnlyDictionary<string, object?>;

namespace PlayerData;

/// <summary>Converts a saved collection, or an object in it, to JSON and back.</summary>
/// <remarks>
/// A collection is one JSON object, on the device as in the cloud:
/// <code>
/// {"_id":"rose","last_save_time":"@2026-05-04T12:00:00.0000000Z","moneys":{"gem":{"money_type":1,"money_value":
/// {"normal":{"unit_type":0,"unit_value":250.5},"A":{"unit_type":1,"unit_value":1.0}}}}}
///
/// bool            true or false
/// int, long       a number without a decimal point
/// enum            its number, as an int
/// float, double   a number with a decimal point or an exponent, even if it is whole: 2.0
/// string          a text; one that begins with @ gets another @ in front
/// DateTime        "@2026-05-04T12:00:00.0000000Z", always in UTC
/// BigNumber       an object for each of its units, as above: 1.0 A and 250.5 are 1250.5
/// ResourceItem    an object: resource_type, resource_id, resource_data, resource_value (a BigNumber)
/// ISaved          an object, or null
/// List            an array
/// Dictionary      an object with an entry for each item, under the item's id. Only the id inside the item is read
/// </code>
/// The order of the keys does not matter. Where a key is missing or null, the value stays that a new collection has, so
/// that the game reads the files of all its earlier versions. Unknown keys are ignored, and lost when the collection is
/// written the next time.
///
/// A value of another type, such as 2 instead of 2.0, makes the whole collection unreadable. The device then takes the
/// second copy of its file (.save.old), else the cloud's copy, or else begins a new collection. If a later version of the
/// game wrote the player's files, they stay untouched instead, and this version does not start.
///
/// <see cref="ISaved.Describe"/> has one line for each value, which both writes and reads it:
/// <code>
/// HeroUsing = fields.Value("hero_using", HeroUsing);
/// fields.Items("hero_owned", HeroOwned, static hero => hero.HeroType);
/// </code>
/// </remarks>
public sealed class SavedFields
{
    // Reads from an empty document: nothing is written, and all values stay as they are.
    private static readonly SavedFields NoFields = new(new Dictionary<string, object?>());

    private readonly Document document;
    private readonly DocumentWriter? writer;

    private SavedFields(Document document)
    {
        this.document = document;
        DeviceOnly = this;
    }

    private SavedFields(DocumentWriter writer, bool forDevice)
    {
        document = NoFields.document;
        this.writer = writer;
        DeviceOnly = forDevice ? this : NoFields;
    }

    /// <summary>Writes values only to this device, not to the cloud.</summary>
    public SavedFields DeviceOnly { get; }

    /// <summary>Serialises an object as JSON, which <see cref="DocumentJson"/> reads.</summary>
    /// <param name="item">The object.</param>
    /// <param name="forDevice">Whether to include the values of <see cref="DeviceOnly"/>.</param>
    public static byte[] Write(ISaved item, bool forDevice)
    {
        using var writer = new DocumentWriter();
        new SavedFields(writer, forDevice).Write(item);
        return writer.ToBytes();
    }

    /// <summary>Creates an object from a document that <see cref="DocumentJson"/> has read.</summary>
    /// <exception cref="InvalidDataException">A value has another type than its line in Describe.</exception>
    /// <exception cref="InvalidCastException">An entry of a list or dictionary has another type.</exception>
    public static T Read<T>(Document document)
        where T : ISaved, new()
    {
        var item = new T();
        item.Describe(new SavedFields(document));
        return item;
    }

    public bool Value(string key, bool value) => Value(key, value, static (writer, flag) => writer.WriteValue(flag));

    /// <summary>A whole number. If the saved one does not fit into an int, its low 32 bits are returned.</summary>
    public int Value(string key, int value) => unchecked((int)Value(key, (long)value));

    public long Value(string key, long value) => Value(key, value, static (writer, number) => writer.WriteValue(number));

    public float Value(string key, float value) => (float)Value(key, (double)value);

    public double Value(string key, double value) => Value(key, value, static (writer, number) => writer.WriteValue(number));

    public string Value(string key, string value) => Value(key, value, static (writer, text) => writer.WriteValue(text));

    /// <summary>A date and time in UTC.</summary>
    public DateTime Value(string key, DateTime value) => Value(key, value, static (writer, time) => writer.WriteValue(time));

    /// <summary>An enumeration, saved as its number.</summary>
    public T Value<T>(string key, T value)
        where T : struct, Enum => Unsafe.BitCast<int, T>(Value(key, Unsafe.BitCast<T, int>(value)));

    public BigNumber Value(string key, BigNumber value) => Value(key, value, Write, ToBigNumber);

    public ResourceItem Value(string key, ResourceItem value) => Value(key, value, Write, ToResource);

    /// <summary>An object inside this one, or null.</summary>
    [return: NotNullIfNotNull(nameof(item))]
    public T? Item<T>(string key, T? item)
        where T : class, ISaved, new() => Value(key, item, Write, static document => Read<T>(document));

    public void Values(string key, List<int> list) => ReadOrWriteList(
        key, list, static (fields, number) => fields.writer!.WriteValue(number), static found => unchecked((int)(long)found));

    public void Values(string key, List<long> list) => ReadOrWriteList(
        key, list, static (fields, number) => fields.writer!.WriteValue(number), static found => (long)found);

    public void Values(string key, List<string> list) => ReadOrWriteList(
        key, list, static (fields, text) => fields.writer!.WriteValue(text), static found => (string)found);

    public void Values<T>(string key, List<T> list)
        where T : struct, Enum => ReadOrWriteList(
            key, list, static (fields, value) => fields.writer!.WriteValue(Unsafe.BitCast<T, int>(value)),
            static found => Unsafe.BitCast<int, T>(unchecked((int)(long)found)));

    public void Values(string key, List<ResourceItem> list) =>
        ReadOrWriteList(key, list, static (fields, item) => fields.Write(item), static found => ToResource((Document)found));

    public void Items<T>(string key, List<T> list)
        where T : class, ISaved, new() =>
        ReadOrWriteList(key, list, static (fields, item) => fields.Write(item), static found => Read<T>((Document)found));

    /// <summary>
    /// The items of a dictionary. The key of each is read from the item itself, by <paramref name="getId"/>. If two items
    /// have the same id, the first is kept.
    /// </summary>
    public void Items<TKey, T>(string key, Dictionary<TKey, T> map, Func<T, TKey> getId)
        where TKey : notnull
        where T : class, ISaved, new() => Items(key, map, getId, static () => new T());

    /// <inheritdoc cref="Items{TKey, T}(string, Dictionary{TKey, T}, Func{T, TKey})"/>
    public void Items<TKey, T>(string key, Dictionary<TKey, T> map, Func<T, TKey> getId, Func<T> createItem)
        where TKey : notnull
        where T : class, ISaved
    {
        if (writer is not null)
        {
            writer.WriteKey(key);
            writer.BeginMap();
            foreach (var (itemId, item) in map)
            {
                writer.WriteKey(Convert.ToString(itemId, CultureInfo.InvariantCulture)!);
                Write(item);
            }

            writer.EndMap();
        }
        else if (TryFind(key, out Document? entries))
        {
            map.Clear();
            foreach (var entry in entries.Values.Where(static entry => entry is not null))
            {
                var item = createItem();
                item.Describe(new SavedFields((Document)entry!));
                map.TryAdd(getId(item), item);
            }
        }
    }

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

    private static ResourceItem ToResource(Document item)
    {
        var fields = new SavedFields(item);
        return new ResourceItem(
            fields.Value("resource_type", ResourceType.money),
            fields.Value("resource_id", 0),
            fields.Value("resource_value", BigNumber.Zero),
            fields.Value("resource_data", 0));
    }

    private void Write(ISaved? item)
    {
        if (item is null)
        {
            writer!.WriteNull();
            return;
        }

        writer!.BeginMap();
        item.Describe(this);
        writer.EndMap();
    }

    private void Write(BigNumber number)
    {
        writer!.BeginMap();
        foreach (var unit in number.ToUnits())
        {
            writer.WriteKey(unit.UnitType.ToString());
            writer.BeginMap();
            Value("unit_type", unit.UnitType);
            Value("unit_value", unit.UnitValue);
            writer.EndMap();
        }

        writer.EndMap();
    }

    private void Write(ResourceItem item)
    {
        writer!.BeginMap();
        Value("resource_type", item.ResourceType);
        Value("resource_id", item.ResourceId);
        Value("resource_data", item.ResourceData);
        Value("resource_value", item.ResourceBigNumber);
        writer.EndMap();
    }

    private T Value<T>(string key, T value, Action<DocumentWriter, T> write)
    {
        if (writer is null)
        {
            return TryFind(key, out T? found) ? found : value;
        }

        writer.WriteKey(key);
        write(writer, value);
        return value;
    }

    private T Value<T>(string key, T value, Action<T> write, Func<Document, T> read)
    {
        if (writer is null)
        {
            return TryFind(key, out Document? found) ? read(found) : value;
        }

        writer.WriteKey(key);
        write(value);
        return value;
    }

    private void ReadOrWriteList<T>(string key, List<T> list, Action<SavedFields, T> write, Func<object, T> read)
    {
        if (writer is not null)
        {
            writer.WriteKey(key);
            writer.BeginList();
            foreach (var entry in list)
            {
                write(this, entry);
            }

            writer.EndList();
        }
        else if (TryFind(key, out IReadOnlyList<object?>? entries))
        {
            list.Clear();
            list.AddRange(entries.Select(entry => read(entry!)));
        }
    }

    private bool TryFind<T>(string key, [NotNullWhen(true)] out T? found)
    {
        var value = document.GetValueOrDefault(key);
        found = value is T typed ? typed : default;
        return value is null or T
            ? value is not null
            : throw new InvalidDataException($"\"{key}\" is a {value.GetType().Name}, not a {typeof(T).Name}.");
    }
}
