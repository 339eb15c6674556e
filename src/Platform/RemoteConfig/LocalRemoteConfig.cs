/*
 * Serves configuration values that change in two steps. Fetch reads them from the cloud and only
 * holds them; Activate then makes them the active ones and saves them in the preferences, where
 * the next start finds them. The getters look among the active values first and then among the
 * defaults, and GetLong and GetBool parse the text that GetString returns.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;
using Engine;

namespace Platform;

/// <summary>
/// Remote configuration from the local cloud: the document "values" in the collection "remote_config". The active
/// values are also saved in the preferences, in the format of <see cref="DocumentJson"/>.
/// </summary>
internal sealed class LocalRemoteConfig(ICloudStore cloud, Game game) : IRemoteConfig
{
    private const string PreferenceKey = "remote_config";
    private IReadOnlyDictionary<string, object?> defaults = new Dictionary<string, object?>();
    private IReadOnlyDictionary<string, object?> activeValues = LoadSaved(game);
    private IReadOnlyDictionary<string, object?>? fetchedValues;

    public FetchStatus LastFetch { get; private set; }

    public DateTime LastFetchTime { get; private set; }

    public void SetDefaults(IReadOnlyDictionary<string, object?> values) => defaults = values;

    public async Task Fetch(TimeSpan timeOut)
    {
        LastFetch = FetchStatus.Pending;
        try
        {
            // The time-out ends only the waiting, not the read itself, whose late result is
            // ignored.
            var snapshot = await cloud.Get("remote_config", "values").WaitAsync(timeOut);
            LastFetch = snapshot.Answer is CloudAnswer.Failed or CloudAnswer.Unreadable ? FetchStatus.Failure : FetchStatus.Success;
            if (LastFetch == FetchStatus.Success)
            {
                fetchedValues = snapshot.Document;
                LastFetchTime = game.Options.Now();
            }
        }
        catch (TimeoutException)
        {
            LastFetch = FetchStatus.Failure;
        }
    }

    public void Activate()
    {
        // After a failed fetch, this still holds the values of an earlier successful one, if any.
        if (fetchedValues is not null)
        {
            activeValues = fetchedValues;
            game.Preferences[PreferenceKey] = Encoding.UTF8.GetString(DocumentJson.Write(activeValues));
        }
    }

    /// <summary>
    /// An active value of null counts as missing, so the default applies. A key without either
    /// gives the empty text.
    /// </summary>
    public string GetString(string key) =>
        Convert.ToString(activeValues.GetValueOrDefault(key) ?? defaults.GetValueOrDefault(key), CultureInfo.InvariantCulture)
        ?? "";

    /// <summary>
    /// Text that is not a whole number gives 0: a stored 2.5 becomes "2.5", which does not parse.
    /// </summary>
    public long GetLong(string key) =>
        long.TryParse(GetString(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;

    public bool GetBool(string key) => bool.TryParse(GetString(key), out var value) && value;

    private static Dictionary<string, object?> LoadSaved(Game game)
    {
        try
        {
            return game.Preferences[PreferenceKey] is { } text ? DocumentJson.Read(text) : [];
        }
        catch (Exception error) when (error is JsonException or FormatException or InvalidOperationException)
        {
            // Without readable saved values, the getters use the defaults until fetched values are
            // activated.
            return [];
        }
    }
}
