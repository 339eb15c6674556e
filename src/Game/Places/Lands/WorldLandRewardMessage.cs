namespace WorldLand;

/// <summary>A harvest that was done, for the window that shows it.</summary>
/// <param name="reward">The soul.</param>
/// <param name="expReceive">The world experience that it brought.</param>
/// <param name="levelRewards">What new levels of the world have paid for that.</param>
public sealed class WorldLandRewardMessage(ResourceItem reward, int expReceive, IReadOnlyList<ResourceItem> levelRewards) : ResultCode
{
    public ResourceItem Reward => reward;

    public int ExpReceive => expReceive;

    public IReadOnlyList<ResourceItem> LevelRewards => levelRewards;
}
