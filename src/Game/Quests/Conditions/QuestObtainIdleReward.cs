using IdleReward.Message;

namespace QuestBase;

/// <summary>Take the pay for resting so often.</summary>
public sealed class QuestObtainIdleReward : BaseQuest
{
    public override QuestType QuestType => QuestType.obtain_idle_reward;

    protected override void RegisterEvents() => WorldMessenger.Sub<IdleRewardObtain>(() => Count()).AddTo(Subscriptions);
}
