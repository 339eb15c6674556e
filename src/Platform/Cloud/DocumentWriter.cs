using System.Buffers;
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Platform;

/// <summary>Writes a document value by value, in the format that <see cref="DocumentJson"/> describes.</summary>
public sealed class DocumentWriter : IDisposable
{
    private static readonly JsonWriterOptions WriterOptions = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        MaxDepth = DocumentJson.MaxDepth,
        SkipValidation = true,
    };

    private readonly ArrayBufferWriter<byte> bytes = new(1024);
    private readonly Utf8JsonWriter json;

    public DocumentWriter() => json = new Utf8JsonWriter(bytes, WriterOptions);

    public void WriteKey(string key) => json.WritePropertyName(key);

    public void BeginMap() => json.WriteStartObject();

    public void EndMap() => json.WriteEndObject();

    public void BeginList() => json.WriteStartArray();

    public void EndList() => json.WriteEndArray();

    public void WriteNull() => json.WriteNullValue();

    public void WriteValue(bool value) => json.WriteBooleanValue(value);

    public void WriteValue(long value) => json.WriteNumberValue(value);

    public void WriteValue(string value) => json.WriteStringValue(value.StartsWith('@') ? "@" + value : value);

    public void WriteValue(double value)
    {
        if (!double.IsFinite(value))
        {
            json.WriteStringValue("@" + value.ToString("R", CultureInfo.InvariantCulture));
        }
        else
        {
            // Without a decimal point or an exponent, it would be read as a whole number.
            Span<byte> text = stackalloc byte[40];
            value.TryFormat(text, out var length, default, CultureInfo.InvariantCulture);
            if (!text[..length].ContainsAny(".E"u8))
            {
                ".0"u8.CopyTo(text[length..]);
                length += 2;
            }

            json.WriteRawValue(text[..length], skipInputValidation: true);
        }
    }

    public void WriteValue(DateTime value)
    {
        var utc = value.Kind == DateTimeKind.Local
            ? value.ToUniversalTime()
            : DateTime.SpecifyKind(value, DateTimeKind.Utc);
        Span<char> text = stackalloc char[40];
        text[0] = '@';
        utc.TryFormat(text[1..], out var length, "O", CultureInfo.InvariantCulture);
        json.WriteStringValue(text[..(length + 1)]);
    }

    public byte[] ToBytes()
    {
        json.Flush();
        return bytes.WrittenSpan.ToArray();
    }

    public void Dispose() => json.Dispose();
}
