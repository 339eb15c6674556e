namespace WorldLand;

/// <summary>
/// The result of collecting soul from the lands, which <see cref="ModalWorldLandReceiveReward"/> shows.
/// </summary>
/// <param name="reward">The soul.</param>
/// <param name="expReceive">The world experience that it brought.</param>
/// <param name="levelRewards">The rewards of the world levels that were reached with it.</param>
public sealed class WorldLandRewardMessage(ResourceItem reward, int expReceive, IReadOnlyList<ResourceItem> levelRewards) : ResultCode
{
    public ResourceItem Reward => reward;

    public int ExpReceive => expReceive;

    public IReadOnlyList<ResourceItem> LevelRewards => levelRewards;
}
