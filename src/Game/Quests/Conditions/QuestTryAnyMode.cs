using Gameplay.Campaign;
using Gameplay.Message;
using Gameplay.Mode.Campaign.Message;
using PubSub.Scope;

namespace QuestBase;

/// <summary>Quests to reach a stage, or to enter a dungeon a number of times.</summary>
public sealed class QuestTryAnyMode : BaseQuest
{
    public override QuestType QuestType => QuestType.try_any_mode;

    private bool IsStageReached => PlayerService.CampaignService.GetCurrentStage() >= QuestData.TargetId;

    public override string GetDescription(bool showProgress, bool getInEnglish) =>
        QuestData.QuestTarget == QuestTarget.campaign
            ? Translate(LocalizeKey, getInEnglish, CampaignHelper.GetLocalizeStage(QuestData.TargetId))
            : base.GetDescription(showProgress, getInEnglish);

    protected override void RegisterEvents()
    {
        if (QuestData.QuestTarget == QuestTarget.campaign)
        {
            WorldMessenger.Sub<CampaignScope, CampaignStageChange>(() => AddProgress(IsStageReached ? 1 : 0)).AddTo(Subscriptions);
        }
        else
        {
            var mode = QuestData.QuestTarget.ToGameplayMode();
            WorldMessenger.Sub<EnterGameMode>(message => AddProgress(message.GameplayMode == mode ? 1 : 0)).AddTo(Subscriptions);
        }
    }

    protected override void TriggerAfterInitData()
    {
        if (IsInProgress && QuestData.QuestTarget == QuestTarget.campaign && IsStageReached)
        {
            UpdateProgress(1, notify: false);
        }
    }
}
