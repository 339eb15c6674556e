using Gacha;

namespace QuestBase;

/// <summary>
/// Quests to summon a number of items. Earlier summons count only if the quest asks for a certain kind.
/// </summary>
public sealed class QuestSummonMain : BaseQuest
{
    public override QuestType QuestType => QuestType.summon;

    protected override void RegisterEvents() =>
        WorldMessenger.Sub<GachaMessage>(message => AddProgress(QuestData.QuestTarget.CountSummoned(message))).AddTo(Subscriptions);

    protected override void TriggerAfterInitData()
    {
        if (IsInProgress && QuestData.QuestTarget.ToGachaType() is { } kind)
        {
            UpdateProgressCustom(PlayerService.GachaService.GetNumberOfGacha(kind), notify: false);
        }
    }
}
