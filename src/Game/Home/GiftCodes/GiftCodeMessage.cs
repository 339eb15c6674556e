using System.Text.Json.Serialization;

namespace GiftCodeClient;

/// <summary>A gift as the server sends it. Any part may be missing.</summary>
public sealed class GiftCodeMessage
{
    /// <summary>The stage to which the player jumps, if it is beyond the farthest one reached; 0 for none.</summary>
    [JsonPropertyName("campaign")]
    public int CampaignStageReward { get; init; }

    /// <summary>A product of the store that the player gets without payment.</summary>
    [JsonPropertyName("iap_pack")]
    public string? IAPPack { get; init; }

    [JsonPropertyName("items")]
    public IReadOnlyList<GiftCodeItem?>? Rewards { get; init; }

    /// <summary>Returns the rewards. A null in the list becomes an amount of 0, so that the gift is refused.</summary>
    public IEnumerable<ResourceItem> GetRewards() =>
        (Rewards ?? []).Select(static item => item?.ToResource() ?? new ResourceItem(ResourceType.money, 0, amount: 0));
}
