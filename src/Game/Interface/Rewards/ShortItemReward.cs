namespace UI;

/// <summary>A toast with one reward.</summary>
public sealed class ShortItemReward : ShortReward
{
    private readonly ModuleUiItemReward reward;

    public ShortItemReward()
        : this(new ModuleUiItemReward(176))
    {
    }

    private ShortItemReward(ModuleUiItemReward reward)
        : base(reward) => this.reward = reward;

    public void InitData(ResourceItem item)
    {
        reward.InitData(item, isShowPreview: true);
        PopIn();
    }
}
