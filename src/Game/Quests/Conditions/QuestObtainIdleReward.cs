using IdleReward.Message;

namespace QuestBase;

/// <summary>Quests to collect the idle reward a number of times.</summary>
public sealed class QuestObtainIdleReward : BaseQuest
{
    public override QuestType QuestType => QuestType.obtain_idle_reward;

    protected override void RegisterEvents() => WorldMessenger.Sub<IdleRewardObtain>(() => AddProgress()).AddTo(Subscriptions);
}
