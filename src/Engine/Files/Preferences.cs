using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>
/// Values of this device, such as the language, the signed-in account and the window's position. Not part of a save.
/// </summary>
/// <remarks>
/// Values are saved half a second after the last change, and when the game ends, into the file "preferences" of
/// <see cref="Storage"/>. Its content is a JSON object in UTF-8 whose values are all strings, such as
/// {"language_selected":"de","window":"347 50 506 900 0"}. Numbers are formatted for the invariant culture.
/// </remarks>
public sealed class Preferences
{
    private const string FileName = "preferences";
    private const float SaveDelaySeconds = 0.5f;
    private const float RetryDelaySeconds = 60;

    private readonly Storage storage;
    private readonly SortedDictionary<string, string> entries;
    private bool isChanged;

    // Seconds since the last change. Negative after a failed write, so that the next attempt is later.
    private float secondsSinceChange;

    internal Preferences(Storage storage)
    {
        this.storage = storage;
        entries = storage.Read(FileName, static content =>
            JsonSerializer.Deserialize(content, EngineJsonContext.Default.SortedDictionaryStringString)!) ?? [];
    }

    /// <summary>The value under a key, or null. Setting null removes the key.</summary>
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

            isChanged = true;
            secondsSinceChange = 0;
        }
    }

    /// <summary>Returns the value under a key, or a default if there is none or it is of another type.</summary>
    public T Get<T>(string key, T defaultValue)
        where T : IParsable<T> =>
        T.TryParse(this[key], CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    /// <summary>Saves a number, a bool or a text under a key.</summary>
    public void Set<T>(string key, T value)
        where T : IParsable<T> => this[key] = Convert.ToString(value, CultureInfo.InvariantCulture);

    internal void Update(float seconds)
    {
        secondsSinceChange += seconds;
        if (isChanged && secondsSinceChange >= SaveDelaySeconds)
        {
            Save();
        }
    }

    internal void Save()
    {
        if (isChanged)
        {
            isChanged = false;
            Write().Forget();
        }
    }

    private async Task Write()
    {
        try
        {
            await storage.Write(
                FileName, JsonSerializer.SerializeToUtf8Bytes(entries, EngineJsonContext.Default.SortedDictionaryStringString));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.WarningOnce($"The preferences cannot be saved: {error.Message}");
            isChanged = true;
            secondsSinceChange = SaveDelaySeconds - RetryDelaySeconds;
        }
    }
}
