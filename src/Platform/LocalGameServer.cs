using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Web;

namespace Platform;

// PROTOCOL
//
//   /giftcode/claim   redeems a gift code
//   /giftcode/saved   confirms that the device has saved the gift
//
// Both requests are forms with the fields auth_provider, auth_token (the player's id), code, game_id, create_time and
// hash. The hash is the SHA-256, in lower-case hexadecimal digits, of the other values in this order and ApiSecretKey,
// with the code in capital letters.
//
// The response is a JSON object with "code" (0, or one of the errors below), "data" (the gift as the game parses it)
// and "claim" (an id by which the game recognises a gift that it has already received).
//
// Until the device confirms the gift, the same code returns the same gift with the same claim id, so that it is neither
// lost nor given twice. Afterwards the code counts as used. The document "gift_code_claims" of a player in the cloud
// has each code that the player has claimed, with true once it was confirmed.

/// <summary>Simulates the game's server if the settings contain no address of one. It redeems gift codes.</summary>
public sealed class LocalGameServer
{
    /// <summary>The address of this server. No real server can have it, as the domain "invalid" is reserved.</summary>
    public const string Address = "https://server.invalid";

    private const string ClaimsCollection = "gift_code_claims";

    // The error codes of the response.
    private const int ServerError = 2;
    private const int InvalidHash = 22;
    private const int UnknownCode = 50;
    private const int CodeAlreadyUsed = 51;

    private readonly ICloudStore cloud;
    private readonly Settings settings;

    internal LocalGameServer(ICloudStore cloud, Settings settings)
    {
        this.cloud = cloud;
        this.settings = settings;
    }

    /// <summary>The gift of each code, as the game parses it. The codes are in capital letters.</summary>
    public IReadOnlyDictionary<string, string> GiftCodes { get; set; } = new Dictionary<string, string>();

    internal async Task<Reply> Handle(HttpRequestMessage request)
    {
        var isConfirmation = request.RequestUri?.AbsolutePath == "/giftcode/saved";
        if (request.Content is not { } content || (!isConfirmation && request.RequestUri?.AbsolutePath != "/giftcode/claim"))
        {
            return new Reply(404, "");
        }

        var form = HttpUtility.ParseQueryString(await content.ReadAsStringAsync());
        var player = form["auth_token"] ?? "";
        var code = (form["code"] ?? "").Trim().ToUpperInvariant();
        var signedText = form["auth_provider"] + player + code + form["game_id"] + form["create_time"] + settings.ApiSecretKey;
        if (player.Length == 0 || Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(signedText))) != form["hash"])
        {
            return MakeReply(InvalidHash);
        }

        return GiftCodes.TryGetValue(code, out var gift) ? await ClaimGift(player, code, gift, isConfirmation) : MakeReply(UnknownCode);
    }

    private static Reply MakeReply(int code, string? data = null, string? claim = null) =>
        new(200, JsonSerializer.Serialize(new { code, data, claim }));

    private async Task<Reply> ClaimGift(string player, string code, string gift, bool isConfirmation)
    {
        var claims = await cloud.Get(ClaimsCollection, player);
        if (claims.Answer == CloudAnswer.Failed)
        {
            return MakeReply(ServerError);
        }

        if (claims.Document.GetValueOrDefault(code) is true)
        {
            return MakeReply(CodeAlreadyUsed);
        }

        try
        {
            await cloud.Set(ClaimsCollection, player, new Dictionary<string, object?>(claims.Document) { [code] = isConfirmation });
            return MakeReply(0, gift, $"gift_code/{code}");
        }
        catch (CloudException)
        {
            return MakeReply(ServerError);
        }
    }
}
