using Gacha;

namespace QuestBase;

/// <summary>Have summoned so many things of a kind ever, or, where the kind does not matter, from now on.</summary>
public sealed class QuestSummonMain : BaseQuest
{
    public override QuestType QuestType => QuestType.summon;

    protected override void RegisterEvents() =>
        WorldMessenger.Sub<GachaMessage>(message => Count(QuestData.QuestTarget.CountSummoned(message))).AddTo(Subscriptions);

    protected override void TriggerAfterInitData()
    {
        if (IsDoing && QuestData.QuestTarget.ToGachaType() is { } kind)
        {
            UpdateProgressCustom(PlayerService.GachaService.GetNumberOfGacha(kind), notify: false);
        }
    }
}
