/*
 * Shares one rewards view between the base class, which receives it through the private
 * constructor, and InitData, which fills it before the row pops in.
 */
namespace MiniGame;

/// <summary>A row of rewards that pops up and fades.</summary>
public sealed class MiniGameShortReward : ShortReward
{
    private readonly ModuleShowItemRewards rewards;

    public MiniGameShortReward()
        : this(new ModuleShowItemRewards())
    {
    }

    private MiniGameShortReward(ModuleShowItemRewards rewards)
        : base(rewards)
    {
        this.rewards = rewards;
        MaxWidth = 940;
    }

    public void InitData(IReadOnlyList<ResourceItem> items)
    {
        rewards.InitData(items, isShowPreview: true);
        PopIn();
    }
}
