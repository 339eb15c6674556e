namespace IdleReward;

/// <summary>The idle rewards of one stage, for the longest time that is rewarded.</summary>
/// <param name="CampaignId">The stage.</param>
/// <param name="GoldReward">The gold.</param>
/// <param name="TraitReward">The trait keys.</param>
/// <param name="ItemRewards">The number of random items of each rarity.</param>
public sealed record IdleRewardCsv(
    int CampaignId, BigNumber GoldReward, int TraitReward, IReadOnlyList<(RarityEnum Rarity, int Number)> ItemRewards)
{
    /// <summary>Returns the gold, and the trait keys if there is at least one.</summary>
    /// <param name="timeShare">The time that is rewarded, as a share of the longest one.</param>
    public IEnumerable<ResourceItem> GetMoneyRewards(float timeShare)
    {
        yield return GetGoldReward(timeShare);
        if ((int)(TraitReward * timeShare) is > 0 and var keys)
        {
            yield return new ResourceItem(ResourceType.money, (int)MoneyType.trait_key, keys);
        }
    }

    /// <summary>Returns only the gold.</summary>
    /// <inheritdoc cref="GetMoneyRewards"/>
    public ResourceItem GetGoldReward(float timeShare) =>
        new(ResourceType.money, (int)MoneyType.gold, GoldReward * timeShare);

    /// <summary>Returns how many random items there are of each rarity, rounded down.</summary>
    /// <inheritdoc cref="GetMoneyRewards"/>
    public IEnumerable<(RarityEnum Rarity, int Number)> GetItemRewardNumber(float timeShare) =>
        ItemRewards.Select(reward => (reward.Rarity, (int)(reward.Number * timeShare))).Where(static reward => reward.Item2 > 0);
}
