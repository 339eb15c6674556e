using Tracking;

namespace Resource;

/// <summary>Grants rewards, wherever they come from.</summary>
public static class ResourceService
{
    /// <summary>Whether a feature exists that can give this reward to the player.</summary>
    public static bool CanAdd(ResourceItem reward) => FindGivableKind(reward) is not null;

    /// <summary>
    /// Gives one reward to the player and reports it. False if no feature can give it, or giving it failed.
    /// </summary>
    public static bool Add(ResourceItem reward, EarnSource earnSource, string? earnSourceId, ResourceFromType fromType)
    {
        if (FindGivableKind(reward) is not { } kind)
        {
            Log.Error($"No feature can give this reward: {reward}");
            return false;
        }

        try
        {
            if (kind.GetContent?.Invoke(reward) is { } content)
            {
                return AddAll(GetRewardConverted(content), earnSource, earnSourceId, fromType);
            }

            kind.GiveToPlayer?.Invoke(reward);
        }
        catch (Exception error)
        {
            // If one reward fails, the player must still get the others.
            Log.Error($"A reward could not be given: {reward}", error);
            return false;
        }

        Report(reward, earnSource, earnSourceId, fromType);
        return true;
    }

    /// <summary>Gives all rewards in their order. False if one of them could not be given.</summary>
    public static bool AddAll(
        IEnumerable<ResourceItem> rewards, EarnSource earnSource, string? earnSourceId, ResourceFromType fromType)
    {
        var areAllGiven = true;
        foreach (var reward in rewards)
        {
            areAllGiven &= Add(reward, earnSource, earnSourceId, fromType);
        }

        return areAllGiven;
    }

    /// <summary>
    /// Gives the rewards, and returns those that the player has received. For a chest, for example, these are its
    /// content.
    /// </summary>
    public static ResultCodeWithRewards Give(
        IEnumerable<ResourceItem> rewards, EarnSource earnSource, string? earnSourceId, ResourceFromType fromType)
    {
        var receivedRewards = GetRewardConverted(rewards);
        receivedRewards.RemoveAll(reward => !Add(reward, earnSource, earnSourceId, fromType));
        return new ResultCodeWithRewards().WithLogicCode(LogicCode.SUCCESS, receivedRewards);
    }

    public static bool AddMoney(
        MoneyType moneyType, BigNumber value, EarnSource earnSource, string? earnSourceId, ResourceFromType fromType) =>
        Add(new ResourceItem(ResourceType.money, (int)moneyType, value), earnSource, earnSourceId, fromType);

    /// <summary>
    /// Replaces chests, random rewards and heroes that the player has already by what they give, so that the player can
    /// be shown what is given afterwards.
    /// </summary>
    public static List<ResourceItem> GetRewardConverted(IEnumerable<ResourceItem> rawRewards) =>
        [.. rawRewards.SelectMany(static reward => FindGivableKind(reward)?.GetContent?.Invoke(reward) is { } content
            ? GetRewardConverted(content)
            : [reward])];

    /// <summary>Adds up the amounts of equal rewards. Each sum has the place of the first of them.</summary>
    public static List<ResourceItem> CombineResources(IEnumerable<ResourceItem> resources) =>
        [.. resources.GroupBy(static item => (item.ResourceType, item.ResourceId)).Select(static items =>
            items.Aggregate(static (sum, item) => sum with { ResourceBigNumber = sum.ResourceBigNumber + item.ResourceBigNumber }))];

    /// <summary>Draws the item for a random-item reward, for shops that show it before they sell it.</summary>
    public static ResourceItem VerifyOneRandomItem(ResourceItem item) =>
        Singleton.Of<ItemRandomService>().RandomOneItem((RarityEnum)item.ResourceId);

    public static bool IsGem(ResourceItem item) =>
        item is { ResourceType: ResourceType.money, ResourceId: (int)MoneyType.gem };

    /// <summary>Returns how much of a currency, or how many copies of an item, the player has.</summary>
    public static double GetRemainValue(ResourceType type, int resourceId) =>
        ResourceKinds.Find(type, resourceId)?.GetRemainValue?.Invoke(resourceId) ?? 0;

    private static ResourceKind? FindGivableKind(ResourceItem reward) =>
        ResourceKinds.Find(reward.ResourceType, reward.ResourceId) is { } kind &&
        (kind.GiveToPlayer ?? (object?)kind.GetContent) is not null && kind.HasId(reward.ResourceId) ? kind : null;

    private static void Report(ResourceItem reward, EarnSource source, string? sourceId, ResourceFromType fromType)
    {
        switch (fromType)
        {
            case ResourceFromType.iap:
            case ResourceFromType.ads when Singleton.Of<Ads.AdsService>().CanActiveRemoveAd():
                FirebaseResourceTracker.LogBuyResource(reward, source, sourceId);
                break;
            case ResourceFromType.normal or ResourceFromType.ads:
                FirebaseResourceTracker.LogEarnResource(reward, source, sourceId);
                break;
        }
    }
}
