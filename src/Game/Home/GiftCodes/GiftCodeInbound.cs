using System.Text.Json.Serialization;

namespace GiftCodeClient;

/// <summary>The server's answer: a <see cref="GiftCodeLogicCode"/> and, if that is success, the gift.</summary>
/// <param name="Code">That code.</param>
/// <param name="Data">The gift.</param>
/// <param name="Claim">The name under which it is sent until the device says that it is saved, if the server waits for that.</param>
public sealed record GiftCodeInbound(
    [property: JsonPropertyName("code")] int Code,
    [property: JsonPropertyName("data")] string? Data = null,
    [property: JsonPropertyName("claim")] string? Claim = null);
