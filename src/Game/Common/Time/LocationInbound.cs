using System.Text.Json.Serialization;

namespace TimeManager;

/// <summary>The server's answer: the location of the player and the current time. Only the time is used.</summary>
public sealed class LocationInbound
{
    [JsonPropertyName("code")]
    public int Code { get; set; } = 1;

    [JsonPropertyName("0")]
    public string? SenderAddress { get; set; }

    [JsonPropertyName("1")]
    public string? ContinentCode { get; set; }

    [JsonPropertyName("2")]
    public string? ContinentName { get; set; }

    [JsonPropertyName("3")]
    public string? CountryCode { get; set; }

    [JsonPropertyName("4")]
    public string? CountryName { get; set; }

    [JsonPropertyName("5")]
    public int CityCode { get; set; }

    [JsonPropertyName("6")]
    public string? CityName { get; set; }

    /// <summary>Unix time.</summary>
    [JsonPropertyName("7")]
    public long CurrentTimeInMillisecond { get; set; }
}
