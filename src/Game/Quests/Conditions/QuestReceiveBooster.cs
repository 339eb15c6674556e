using Booster.Message;

namespace QuestBase;

/// <summary>Quests to receive a number of boosters.</summary>
public sealed class QuestReceiveBooster : BaseQuest
{
    public override QuestType QuestType => QuestType.receive_booster;

    protected override void RegisterEvents() => WorldMessenger.Sub<BoosterReceive>(() => AddProgress()).AddTo(Subscriptions);
}
