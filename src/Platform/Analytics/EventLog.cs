using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Platform;

/// <summary>Writes analytics events into a small local file, one line of JSON for each. Failures are ignored.</summary>
internal sealed class EventLog(string path, Func<DateTime> now) : IDisposable
{
    private const long MaxBytes = 1 << 20;
    private static readonly JsonWriterOptions WriterOptions = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    private Task last = Task.CompletedTask;

    /// <summary>Adds a line. The file is written on another thread, in the order of the calls.</summary>
    public void Write(string kind, string name, params ReadOnlySpan<EventParameter> values)
    {
        using var line = new MemoryStream();
        using (var writer = new Utf8JsonWriter(line, WriterOptions))
        {
            writer.WriteStartObject();
            writer.WriteString("time", now().ToString("s", CultureInfo.InvariantCulture));
            writer.WriteString(kind, name);
            foreach (var value in values)
            {
                writer.WritePropertyName(value.Name);
                switch (value.Value)
                {
                    case long number:
                        writer.WriteNumberValue(number);
                        break;
                    case double number when double.IsFinite(number):
                        writer.WriteNumberValue(number);
                        break;
                    case { } other:
                        writer.WriteStringValue(Convert.ToString(other, CultureInfo.InvariantCulture));
                        break;
                    default:
                        writer.WriteNullValue();
                        break;
                }
            }

            writer.WriteEndObject();
        }

        line.WriteByte((byte)'\n');
        last = last.ContinueWith(
            (_, bytes) => Append((byte[])bytes!), line.ToArray(), CancellationToken.None, TaskContinuationOptions.None,
            TaskScheduler.Default);
    }

    public void Dispose() => last.Wait(TimeSpan.FromSeconds(2));

    private void Append(byte[] line)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            if (new FileInfo(path) is { Exists: true, Length: > MaxBytes })
            {
                File.Move(path, path + ".old", overwrite: true);
            }

            File.AppendAllBytes(path, line);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
        }
    }
}
