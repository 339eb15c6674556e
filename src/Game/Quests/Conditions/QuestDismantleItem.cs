using Ring.Message;

namespace QuestBase;

/// <summary>Turn so many rings into dust.</summary>
public sealed class QuestDismantleItem : BaseQuest
{
    public override QuestType QuestType => QuestType.dismantle_item;

    protected override void RegisterEvents()
    {
        if (QuestData.QuestTarget == QuestTarget.ring)
        {
            WorldMessenger.Sub<RingDismantle>(() => Count()).AddTo(Subscriptions);
        }
    }
}
