using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Web;

namespace Platform;

/// <summary>Simulates the game's server as long as the settings name none. It redeems gift codes.</summary>
/// <remarks>
/// A gift has to be confirmed, like a payment. Until the device reports that it has saved the gift, the same code
/// returns the same gift with the same claim id, so that it is neither lost nor given twice.
/// </remarks>
public sealed class LocalGameServer
{
    /// <summary>The address of this server. No real server can have it, as the domain "invalid" is reserved.</summary>
    public const string Address = "https://server.invalid";

    private const string Claims = "gift_code_claims";
    private const int ServerError = 2;
    private const int InvalidHash = 22;
    private const int NotFound = 50;
    private const int AlreadyUsed = 51;

    private readonly ICloudStore cloud;
    private readonly Settings settings;

    internal LocalGameServer(ICloudStore cloud, Settings settings)
    {
        this.cloud = cloud;
        this.settings = settings;
    }

    /// <summary>The reward of each gift code, in the form that the game parses. The codes are in capitals.</summary>
    public IReadOnlyDictionary<string, string> GiftCodes { get; set; } = new Dictionary<string, string>();

    internal async Task<Reply> Handle(HttpRequestMessage request)
    {
        var isSaved = request.RequestUri?.AbsolutePath == "/giftcode/saved";
        if (request.Content is not { } content || (!isSaved && request.RequestUri?.AbsolutePath != "/giftcode/claim"))
        {
            return new Reply(404, "");
        }

        var form = HttpUtility.ParseQueryString(await content.ReadAsStringAsync());
        var player = form["auth_token"] ?? "";
        var code = (form["code"] ?? "").Trim().ToUpperInvariant();
        var signed = form["auth_provider"] + player + code + form["game_id"] + form["create_time"] + settings.ApiSecretKey;
        if (player.Length == 0 || Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(signed))) != form["hash"])
        {
            return MakeReply(InvalidHash);
        }

        return GiftCodes.TryGetValue(code, out var gift) ? await Claim(player, code, gift, isSaved) : MakeReply(NotFound);
    }

    private static Reply MakeReply(int code, string? data = null, string? claim = null) =>
        new(200, JsonSerializer.Serialize(new { code, data, claim }));

    private async Task<Reply> Claim(string player, string code, string gift, bool isSaved)
    {
        var claims = await cloud.Get(Claims, player);
        if (claims.Answer == CloudAnswer.Failed)
        {
            return MakeReply(ServerError);
        }

        if (claims.Document.GetValueOrDefault(code) is true)
        {
            return MakeReply(AlreadyUsed);
        }

        try
        {
            await cloud.Set(Claims, player, new Dictionary<string, object?>(claims.Document) { [code] = isSaved });
            return MakeReply(0, gift, $"gift_code/{code}");
        }
        catch (CloudException)
        {
            return MakeReply(ServerError);
        }
    }
}
