using System.Globalization;
using System.Text.Json;
using Engine;

namespace Platform;

/// <summary>Keys and addresses that belong to an installation, not to the program. Empty switches its exchange off.</summary>
/// <remarks>They stand in a file named appsettings.local.json beside the program or, first asked, in the data folder.</remarks>
public sealed class Settings
{
    private const string FileName = "appsettings.local.json";
    private readonly Dictionary<string, string> values = new(StringComparer.OrdinalIgnoreCase);

    private Settings()
    {
    }

    /// <summary>A public page that is fetched once at the start to learn whether there is internet.</summary>
    public string InternetProbe => Get(nameof(InternetProbe));

    /// <summary>How the game's server is spoken to: with TLS, unless this says http.</summary>
    public string ApiScheme => Get(nameof(ApiScheme)) is "http" ? "http" : "https";

    /// <summary>The game's own server, which tells the time and knows gift codes.</summary>
    public string ApiHost => Get(nameof(ApiHost));

    public int ApiPort => GetNumber(nameof(ApiPort));

    public int ApiVersion => GetNumber(nameof(ApiVersion));

    /// <summary>Signs what is sent to the game's server; it is never sent itself.</summary>
    public string ApiSecretKey => Get(nameof(ApiSecretKey));

    /// <summary>The number that the game has at its server.</summary>
    public int GameId => GetNumber(nameof(GameId));

    /// <summary>The key of the install-attribution service.</summary>
    public string AppsFlyerDevKey => Get(nameof(AppsFlyerDevKey));

    /// <summary>The key of the ad network.</summary>
    public string AdSdkKey => Get(nameof(AdSdkKey));

    /// <summary>The name that the ad network has for the game's rewarded ads.</summary>
    public string RewardedAdUnitId => Get(nameof(RewardedAdUnitId));

    /// <summary>What a developer types where gift codes go, to open the developer's tools. Without it there is no such word.</summary>
    public string CheatCode => Get(nameof(CheatCode));

    /// <summary>What is typed there to hide all that lies around the battle, for pictures.</summary>
    public string TurnOffUiCode => Get(nameof(TurnOffUiCode));

    /// <summary>The gift code that the developers' panel claims.</summary>
    public string TestGiftCode => Get(nameof(TestGiftCode)) is { Length: > 0 } code ? code : "QK4TZW7M";

    /// <summary>Whether this machine's store lets players buy without end, instead of from a purse.</summary>
    public bool EndlessPurse => bool.TryParse(Get(nameof(EndlessPurse)), out var isEndless) && isEndless;

    public string StorePage => Get(nameof(StorePage));

    public string HomePage => Get(nameof(HomePage));

    public string PrivacyPolicy => Get(nameof(PrivacyPolicy));

    public string TermsOfService => Get(nameof(TermsOfService));

    public string SupportForm => Get(nameof(SupportForm));

    public string Community => Get(nameof(Community));

    internal static Settings Load(string dataFolder)
    {
        var settings = new Settings();
        foreach (var folder in (ReadOnlySpan<string>)[AppContext.BaseDirectory, dataFolder])
        {
            settings.Read(Path.Combine(folder, FileName));
        }

        return settings;
    }

    private string Get(string name) => values.GetValueOrDefault(name, "");

    private int GetNumber(string name) =>
        int.TryParse(Get(name), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;

    private void Read(string path)
    {
        if (!File.Exists(path))
        {
            return;
        }

        try
        {
            using var json = JsonDocument.Parse(File.ReadAllText(path), new JsonDocumentOptions
            {
                AllowTrailingCommas = true,
                CommentHandling = JsonCommentHandling.Skip,
            });
            foreach (var entry in json.RootElement.EnumerateObject())
            {
                values[entry.Name] = entry.Value.ToString();
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException
            or InvalidOperationException)
        {
            // Without the error's text: it may quote what must not be logged.
            Log.Warning($"{FileName} cannot be read and is left out.");
        }
    }
}
