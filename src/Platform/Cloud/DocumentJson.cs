using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Platform;

// FORMAT
//
// A document is a JSON object in UTF-8. JSON has fewer types than documents, so a value keeps its type by these rules:
//
//   type of value    in JSON
//   whole number     a number without a decimal point and exponent: 3
//   double           a number with a decimal point or an exponent: 3.0, 1E+20. Infinity and NaN are strings: "@NaN"
//   date and time    a string with @ before the time in UTC: "@2026-01-31T12:00:00.0000000Z"
//   text             a string; if the text begins with @, a second @ comes before it: "@@name"
//   others           bool, null, lists and maps as usual
//
// Objects and lists may be nested 64 deep.

/// <summary>Converts documents to readable JSON and back, with the type of each value preserved.</summary>
public static class DocumentJson
{
    internal const int MaxDepth = 64;

    public static byte[] Write(IReadOnlyDictionary<string, object?> document)
    {
        using var writer = new DocumentWriter();
        WriteValue(writer, document);
        return writer.ToBytes();
    }

    public static Dictionary<string, object?> Read(string text) => Read(Encoding.UTF8.GetBytes(text));

    public static Dictionary<string, object?> Read(ReadOnlyMemory<byte> text)
    {
        using var json = JsonDocument.Parse(text, new JsonDocumentOptions { MaxDepth = MaxDepth });
        return ReadMap(json.RootElement);
    }

    private static void WriteValue(DocumentWriter writer, object? value)
    {
        switch (value)
        {
            case null:
                writer.WriteNull();
                break;
            case string text:
                writer.WriteValue(text);
                break;
            case bool truth:
                writer.WriteValue(truth);
                break;
            case float or double:
                writer.WriteValue(Convert.ToDouble(value, CultureInfo.InvariantCulture));
                break;
            case DateTime time:
                writer.WriteValue(time);
                break;
            case Enum or int or long or short or byte or sbyte or ushort or uint:
                writer.WriteValue(Convert.ToInt64(value, CultureInfo.InvariantCulture));
                break;
            case IDictionary map:
                writer.BeginMap();
                foreach (DictionaryEntry entry in map)
                {
                    writer.WriteKey((string)entry.Key);
                    WriteValue(writer, entry.Value);
                }

                writer.EndMap();
                break;
            case IEnumerable list:
                writer.BeginList();
                foreach (var entry in list)
                {
                    WriteValue(writer, entry);
                }

                writer.EndList();
                break;
            default:
                throw new ArgumentException($"A document cannot contain a {value.GetType()}.");
        }
    }

    private static Dictionary<string, object?> ReadMap(JsonElement map)
    {
        var entries = new Dictionary<string, object?>(map.GetPropertyCount());
        foreach (var entry in map.EnumerateObject())
        {
            entries[entry.Name] = ReadValue(entry.Value);
        }

        return entries;
    }

    private static object? ReadValue(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.Object => ReadMap(value),
        JsonValueKind.Array => value.EnumerateArray().Select(ReadValue).ToList(),
        JsonValueKind.String => ReadText(value.GetString()!),
        JsonValueKind.Number when value.GetRawText().AsSpan().ContainsAny(".eE") => value.GetDouble(),
        JsonValueKind.Number => value.GetInt64(),
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        _ => null,
    };

    private static object ReadText(string text) => text switch
    {
        ['@', '@', ..] => text[1..],
        ['@', >= '0' and <= '9', ..] => DateTime.ParseExact(
            text.AsSpan(1), "O", CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind),
        ['@', ..] => double.Parse(text.AsSpan(1), CultureInfo.InvariantCulture),
        _ => text,
    };
}
