using Quest.Message;
using Research.Message;

namespace QuestBase;

/// <summary>
/// Quests to finish a number of researches, earlier ones included, or to claim a number of daily quests.
/// </summary>
public sealed class QuestComplete : BaseQuest
{
    public override QuestType QuestType => QuestType.complete;

    protected override void RegisterEvents()
    {
        switch (QuestData.QuestTarget)
        {
            case QuestTarget.research:
                WorldMessenger.Sub<ResearchBuffLearned>(() => AddProgress()).AddTo(Subscriptions);
                break;
            case QuestTarget.daily_quest:
                WorldMessenger.Sub<ClaimDailyQuest>(message => AddProgress(message.NumberClaim)).AddTo(Subscriptions);
                break;
        }
    }

    protected override void TriggerAfterInitData()
    {
        if (IsInProgress && QuestData.QuestTarget == QuestTarget.research)
        {
            UpdateProgressCustom(PlayerService.AlchemyService.GetTotalLevel(), notify: false);
        }
    }
}
