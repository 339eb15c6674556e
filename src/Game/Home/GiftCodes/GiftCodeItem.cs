using System.Text.Json.Serialization;

namespace GiftCodeClient;

/// <summary>One reward of a <see cref="GiftCodeMessage"/>.</summary>
public sealed record GiftCodeItem(
    [property: JsonPropertyName("type")] ResourceType ResourceType,
    [property: JsonPropertyName("id")] int ResourceId,
    [property: JsonPropertyName("number")] double ResourceValue)
{
    public ResourceItem ToResource() => new(ResourceType, ResourceId, new BigNumber(UnitType.normal, ResourceValue));
}
