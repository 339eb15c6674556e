using Gacha;

namespace QuestBase;

/// <summary>Quests to summon a number of items. Earlier summons do not count.</summary>
public sealed class QuestSummonEvent : BaseQuest
{
    public override QuestType QuestType => QuestType.summon_event;

    protected override void RegisterEvents() =>
        WorldMessenger.Sub<GachaMessage>(message => AddProgress(QuestData.QuestTarget.CountSummoned(message))).AddTo(Subscriptions);
}
