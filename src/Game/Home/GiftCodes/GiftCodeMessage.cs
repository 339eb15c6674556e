using System.Text.Json.Serialization;

namespace GiftCodeClient;

/// <summary>A gift as the server wraps it. Each part may be missing.</summary>
public sealed class GiftCodeMessage
{
    /// <summary>The stage to which it leads; 0 for none.</summary>
    [JsonPropertyName("campaign")]
    public int CampaignStageReward { get; init; }

    /// <summary>A product of the store that it brings without payment.</summary>
    [JsonPropertyName("iap_pack")]
    public string? IAPPack { get; init; }

    [JsonPropertyName("items")]
    public IReadOnlyList<GiftCodeItem?>? Rewards { get; init; }

    /// <summary>What is in it. An empty place in the list is so much of nothing, which nobody can be given.</summary>
    public IEnumerable<ResourceItem> GetRewards() =>
        (Rewards ?? []).Select(static item => item?.ToResource() ?? new ResourceItem(ResourceType.money, 0, amount: 0));
}
