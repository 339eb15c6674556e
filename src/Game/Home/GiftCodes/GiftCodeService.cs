using System.Globalization;
using System.Text.Json;
using Platform;

namespace GiftCodeClient;

/// <summary>Sends requests about gift codes to the game's server.</summary>
public static class GiftCodeService
{
    private const string ClaimRoute = "giftcode/claim";
    private const string ConfirmRoute = "giftcode/saved";

    /// <summary>Claims a code. If the request fails, the answer is FAIL. Code and key are never logged.</summary>
    public static Task<GiftCodeInbound> ClaimGiftCode(GiftCodeOutbound outbound) => Send(ClaimRoute, outbound);

    /// <summary>Confirms that the gift is saved. Until then the server repeats its answer to the same claim.</summary>
    public static Task ConfirmSaved(GiftCodeOutbound outbound) => Send(ConfirmRoute, outbound);

    private static async Task<GiftCodeInbound> Send(string route, GiftCodeOutbound outbound)
    {
        if (!outbound.IsValid())
        {
            return new GiftCodeInbound((int)GiftCodeLogicCode.INVALID_INPUT_DATA);
        }

        try
        {
            using var request = CreateRequest(route, outbound);
            var answer = await PlatformServices.Current.Network.Send(request);
            return JsonSerializer.Deserialize<GiftCodeInbound>(answer.Text) ??
                throw new InvalidDataException("The answer is empty.");
        }
        catch (Exception error)
        {
            Log.Error("[GIFT CODE] The request to the server failed", error);
            return new GiftCodeInbound((int)GiftCodeLogicCode.FAIL);
        }
    }

    private static HttpRequestMessage CreateRequest(string route, GiftCodeOutbound outbound)
    {
        var server = ApiUtilsConfig.Config;
        var gameId = PlatformServices.Current.Settings.GameId;
        var request = new HttpRequestMessage(HttpMethod.Post, server.GetAddress(route))
        {
            Content = new FormUrlEncodedContent(
            [
                new("auth_provider", ToText((int)outbound.Provider)),
                new("auth_token", outbound.Token),
                new("code", outbound.Code),
                new("game_id", ToText(gameId)),
                new("create_time", ToText(outbound.CreateTime)),
                new("hash", outbound.CreateHash(server.ApiSecretKey, gameId)),
            ]),
        };
        request.Headers.ConnectionClose = true;
        request.Headers.Add("api_version", ToText(server.ApiVersion));
        return request;
    }

    private static string ToText(long number) => number.ToString(CultureInfo.InvariantCulture);
}
