using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Platform;

/// <summary>Documents as JSON that keeps every kind of value apart and that people can read.</summary>
/// <remarks>
/// A whole number has no point, a double always has one or an exponent. A text that begins with @ is something else: a
/// moment ("@2026-01-31T12:00:00.0000000Z"), a double that JSON cannot write ("@NaN"), or, after a second @, a text
/// that begins with one.
/// </remarks>
public static class DocumentJson
{
    private const int Deepest = 64;

    private static readonly JsonWriterOptions Writing = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        MaxDepth = Deepest,
    };

    public static string Write(IReadOnlyDictionary<string, object?> document) =>
        Encoding.UTF8.GetString(WriteBytes(document));

    public static byte[] WriteBytes(IReadOnlyDictionary<string, object?> document)
    {
        using var stream = new MemoryStream();
        using (var writer = new Utf8JsonWriter(stream, Writing))
        {
            WriteValue(writer, document);
        }

        return stream.ToArray();
    }

    public static Dictionary<string, object?> Read(string text) => Read(Encoding.UTF8.GetBytes(text));

    public static Dictionary<string, object?> Read(ReadOnlyMemory<byte> text)
    {
        using var json = JsonDocument.Parse(text, new JsonDocumentOptions { MaxDepth = Deepest });
        return ReadMap(json.RootElement);
    }

    private static void WriteValue(Utf8JsonWriter writer, object? value)
    {
        switch (value)
        {
            case null:
                writer.WriteNullValue();
                break;
            case string text:
                writer.WriteStringValue(text.StartsWith('@') ? "@" + text : text);
                break;
            case bool truth:
                writer.WriteBooleanValue(truth);
                break;
            case float or double:
                WriteDouble(writer, Convert.ToDouble(value, CultureInfo.InvariantCulture));
                break;
            case DateTime time:
                var moment = time.Kind == DateTimeKind.Local
                    ? time.ToUniversalTime()
                    : DateTime.SpecifyKind(time, DateTimeKind.Utc);
                writer.WriteStringValue("@" + moment.ToString("O", CultureInfo.InvariantCulture));
                break;
            case Enum or int or long or short or byte or sbyte or ushort or uint:
                writer.WriteNumberValue(Convert.ToInt64(value, CultureInfo.InvariantCulture));
                break;
            case IDictionary map:
                writer.WriteStartObject();
                foreach (DictionaryEntry entry in map)
                {
                    writer.WritePropertyName((string)entry.Key);
                    WriteValue(writer, entry.Value);
                }

                writer.WriteEndObject();
                break;
            case IEnumerable list:
                writer.WriteStartArray();
                foreach (var entry in list)
                {
                    WriteValue(writer, entry);
                }

                writer.WriteEndArray();
                break;
            default:
                throw new ArgumentException($"A document cannot hold a {value.GetType()}.");
        }
    }

    private static void WriteDouble(Utf8JsonWriter writer, double value)
    {
        var text = value.ToString("R", CultureInfo.InvariantCulture);
        if (!double.IsFinite(value))
        {
            writer.WriteStringValue("@" + text);
        }
        else
        {
            writer.WriteRawValue(text.AsSpan().ContainsAny('.', 'E') ? text : text + ".0");
        }
    }

    private static Dictionary<string, object?> ReadMap(JsonElement map)
    {
        var read = new Dictionary<string, object?>(map.GetPropertyCount());
        foreach (var entry in map.EnumerateObject())
        {
            read[entry.Name] = ReadValue(entry.Value);
        }

        return read;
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
