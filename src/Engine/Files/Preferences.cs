using System.Text.Json;

namespace Engine;

/// <summary>Small settings of this device, such as the language and the window's place. They are no player's data.</summary>
public sealed class Preferences
{
    private readonly string path;
    private readonly SortedDictionary<string, string> entries;

    internal Preferences(string folder)
    {
        path = Path.Combine(folder, "preferences.json");
        entries = Read();
    }

    /// <summary>The value under a key, or none. Setting it writes it to the disk; none removes it.</summary>
    public string? this[string key]
    {
        get => entries.GetValueOrDefault(key);
        set
        {
            if (value == this[key])
            {
                return;
            }

            if (value is null)
            {
                entries.Remove(key);
            }
            else
            {
                entries[key] = value;
            }

            Write();
        }
    }

    private SortedDictionary<string, string> Read()
    {
        try
        {
            if (File.Exists(path))
            {
                return JsonSerializer.Deserialize<SortedDictionary<string, string>>(File.ReadAllBytes(path)) ?? [];
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Warning($"The preferences cannot be read and start anew: {error.Message}");
        }

        return [];
    }

    private void Write()
    {
        try
        {
            SafeFile.Write(path, JsonSerializer.SerializeToUtf8Bytes(entries));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Once($"The preferences cannot be saved: {error.Message}");
        }
    }
}
