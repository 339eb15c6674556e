namespace IdleReward;

/// <summary>What a full rest pays on one stage.</summary>
/// <param name="CampaignId">The stage.</param>
/// <param name="GoldReward">The gold.</param>
/// <param name="TraitReward">The trait keys.</param>
/// <param name="ItemRewards">How many random things of each rarity.</param>
public sealed record IdleRewardCsv(
    int CampaignId, BigNumber GoldReward, int TraitReward, IReadOnlyList<(RarityEnum Rarity, int Number)> ItemRewards)
{
    /// <summary>Gold, and trait keys if there is a whole one.</summary>
    /// <param name="share">The share of a full rest.</param>
    public IEnumerable<ResourceItem> GetMoneyRewards(float share)
    {
        yield return GetGoldReward(share);
        if ((int)(TraitReward * share) is > 0 and var keys)
        {
            yield return new ResourceItem(ResourceType.money, (int)MoneyType.trait_key, keys);
        }
    }

    /// <inheritdoc cref="GetMoneyRewards"/>
    public ResourceItem GetGoldReward(float share) =>
        new(ResourceType.money, (int)MoneyType.gold, GoldReward * share);

    /// <summary>How many random things there are of each rarity; only whole ones count.</summary>
    /// <param name="share">The share of a full rest.</param>
    public IEnumerable<(RarityEnum Rarity, int Number)> GetItemRewardNumber(float share) =>
        ItemRewards.Select(reward => (reward.Rarity, (int)(reward.Number * share))).Where(static reward => reward.Item2 > 0);
}
