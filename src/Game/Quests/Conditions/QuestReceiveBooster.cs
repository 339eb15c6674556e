using Booster.Message;

namespace QuestBase;

/// <summary>Take so many tonics.</summary>
public sealed class QuestReceiveBooster : BaseQuest
{
    public override QuestType QuestType => QuestType.receive_booster;

    protected override void RegisterEvents() => WorldMessenger.Sub<BoosterReceive>(() => Count()).AddTo(Subscriptions);
}
