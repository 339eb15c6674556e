using System.Collections.Concurrent;
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Platform;

/// <summary>Writes analytics events into the file events.log. Failures are ignored.</summary>
/// <remarks>
/// Each line is a JSON object in UTF-8, such as {"time":"2026-03-01T18:30:05","event":"level_up","level":7}. The time
/// is in UTC. The second key is the kind of service that received the event, with the event's name as its value; the
/// event's parameters follow. A file that is longer than 1 MB is renamed and replaces events.log.old.
/// </remarks>
internal sealed class EventLog(string path, Func<DateTime> now) : IDisposable
{
    private const long MaxBytes = 1 << 20;
    private const int BytesPerWrite = 1 << 16;
    private static readonly JsonWriterOptions WriterOptions = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    private readonly ConcurrentQueue<byte[]> waitingLines = [];
    private Task lastWrite = Task.CompletedTask;

    /// <summary>Adds a line. The file is written on another thread, in the order of the calls.</summary>
    /// <param name="service">The kind of service that received the event: event, attribution or social.</param>
    /// <param name="name">The name of the event.</param>
    /// <param name="parameters">The parameters of the event.</param>
    public void Write(string service, string name, params ReadOnlySpan<EventParameter> parameters)
    {
        using var line = new MemoryStream();
        using (var writer = new Utf8JsonWriter(line, WriterOptions))
        {
            writer.WriteStartObject();
            writer.WriteString("time", now().ToString("s", CultureInfo.InvariantCulture));
            writer.WriteString(service, name);
            foreach (var parameter in parameters)
            {
                writer.WritePropertyName(parameter.Name);
                switch (parameter.Value)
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
        waitingLines.Enqueue(line.ToArray());
        lastWrite = lastWrite.ContinueWith(
            _ => AppendWaitingLines(), CancellationToken.None, TaskContinuationOptions.None, TaskScheduler.Default);
    }

    /// <summary>Waits up to two seconds for the last lines. Those that a slow disk has not begun to write then are lost.</summary>
    public void Dispose()
    {
        lastWrite.Wait(TimeSpan.FromSeconds(2));
        waitingLines.Clear();
    }

    // Called once for each line. The first call writes many of them at once, as a slow disk could not keep up with a
    // write for each line. Later calls then find nothing to write.
    private void AppendWaitingLines()
    {
        using var lines = new MemoryStream();
        while (lines.Length < BytesPerWrite && waitingLines.TryDequeue(out var line))
        {
            lines.Write(line);
        }

        if (lines.Length == 0)
        {
            return;
        }

        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            if (new FileInfo(path) is { Exists: true, Length: > MaxBytes })
            {
                File.Move(path, path + ".old", overwrite: true);
            }

            File.AppendAllBytes(path, lines.ToArray());
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
        }
    }
}
