using System.Text.Json.Serialization;

namespace GiftCodeClient;

/// <summary>The server's answer: a <see cref="GiftCodeLogicCode"/> and, if that is success, the gift.</summary>
public sealed record GiftCodeInbound(
    [property: JsonPropertyName("code")] int Code,
    [property: JsonPropertyName("data")] string? Data = null);
