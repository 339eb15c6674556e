using Ring.Message;

namespace QuestBase;

/// <summary>Quests to dismantle a number of rings.</summary>
public sealed class QuestDismantleItem : BaseQuest
{
    public override QuestType QuestType => QuestType.dismantle_item;

    protected override void RegisterEvents()
    {
        if (QuestData.QuestTarget == QuestTarget.ring)
        {
            WorldMessenger.Sub<RingDismantle>(() => AddProgress()).AddTo(Subscriptions);
        }
    }
}
