using System.Globalization;
using System.Text.Json;
using Engine;

namespace Platform;

/// <summary>
/// Keys and addresses of an installation. Without a key or address, the service that needs it is off.
/// </summary>
/// <remarks>
/// They are read from appsettings.local.json beside the program and in the data folder. If both files have a value, the
/// one in the data folder is used. Each file is a JSON object whose keys are the names of the properties below, in
/// upper or lower case. Comments and trailing commas are allowed.
/// </remarks>
public sealed class Settings
{
    private const string FileName = "appsettings.local.json";
    private readonly Dictionary<string, string> values = new(StringComparer.OrdinalIgnoreCase);

    private Settings()
    {
    }

    /// <summary>A public page that is fetched once at the start to learn whether there is internet.</summary>
    public string InternetProbe => Get(nameof(InternetProbe));

    /// <summary>The scheme for requests to the game's server: https, unless this is set to http.</summary>
    public string ApiScheme => Get(nameof(ApiScheme)) is "http" ? "http" : "https";

    /// <summary>The host name of the game's server, which sends the time and redeems gift codes.</summary>
    public string ApiHost => Get(nameof(ApiHost));

    public int ApiPort => GetNumber(nameof(ApiPort));

    public int ApiVersion => GetNumber(nameof(ApiVersion));

    /// <summary>The key that signs requests to the game's server. It is never sent itself.</summary>
    public string ApiSecretKey => Get(nameof(ApiSecretKey));

    /// <summary>The id of the game on its server.</summary>
    public int GameId => GetNumber(nameof(GameId));

    /// <summary>The key of the install-attribution service.</summary>
    public string AppsFlyerDevKey => Get(nameof(AppsFlyerDevKey));

    /// <summary>The key of the ad network.</summary>
    public string AdSdkKey => Get(nameof(AdSdkKey));

    /// <summary>The ad network's id for the game's rewarded ads.</summary>
    public string RewardedAdUnitId => Get(nameof(RewardedAdUnitId));

    /// <summary>The gift code that turns cheats on and off. If it is empty, there is no such code.</summary>
    public string CheatCode => Get(nameof(CheatCode));

    /// <summary>The gift code that hides the interface around the battle, for screenshots.</summary>
    public string TurnOffUiCode => Get(nameof(TurnOffUiCode));

    /// <summary>The gift code that the developers' panel claims.</summary>
    public string TestGiftCode => Get(nameof(TestGiftCode)) is { Length: > 0 } code ? code : "QK4TZW7M";

    /// <summary>Whether players can buy without limit in the simulated store, instead of paying from a purse.</summary>
    public bool EndlessPurse => bool.TryParse(Get(nameof(EndlessPurse)), out var isEndless) && isEndless;

    // The addresses of the game's web pages.
    public string StorePage => Get(nameof(StorePage));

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
            // The error's message is left out, because it may quote secrets from the file.
            Log.Warning($"{FileName} cannot be read. Its settings are ignored.");
        }
    }
}
