using System.Text.Json.Serialization;

namespace GiftCodeClient;

/// <summary>The server's answer to a <see cref="GiftCodeOutbound"/>.</summary>
/// <param name="Code">A <see cref="GiftCodeLogicCode"/>: success, or the reason for a refusal.</param>
/// <param name="Data">The gift if successful, a <see cref="GiftCodeMessage"/> in JSON.</param>
/// <param name="Claim">
/// The id of the claim, if the server repeats its answer until the game confirms that the gift is saved.
/// </param>
public sealed record GiftCodeInbound(
    [property: JsonPropertyName("code")] int Code,
    [property: JsonPropertyName("data")] string? Data = null,
    [property: JsonPropertyName("claim")] string? Claim = null);
