using Gameplay;
using Gameplay.Campaign;
using Gameplay.Mode.Campaign.Message;
using Gameplay.Mode.Message;
using PubSub.Scope;

namespace QuestBase;

/// <summary>Quests to get past a stage, or past a level of a dungeon.</summary>
public sealed class QuestClearMode : BaseQuest
{
    public override QuestType QuestType => QuestType.clear_mode;

    private GameplayMode Mode => QuestData.QuestTarget.ToGameplayMode();

    // No quest asks for a level of the ring dungeon.
    private bool IsGoalReached => Mode switch
    {
        GameplayMode.campaign => QuestData.QuestTarget == QuestTarget.campaign &&
            PlayerService.CampaignService.GetCurrentStage() > QuestData.TargetId,
        GameplayMode.ring_dungeon => false,
        _ => PlayerService.DungeonService.GetCurrentDungeonLevel(Mode) > QuestData.TargetId,
    };

    public override string GetDescription(bool showProgress, bool getInEnglish) => Translate(LocalizeKey, getInEnglish,
        Mode == GameplayMode.campaign ? CampaignHelper.GetLocalizeStage(QuestData.TargetId) : $"{QuestData.TargetId}");

    protected override void RegisterEvents()
    {
        WorldMessenger.Sub<CampaignScope, CampaignStageChange>(() => CountIfReached(GameplayMode.campaign)).AddTo(Subscriptions);
        WorldMessenger.Sub<DungeonClearMessage>(message => CountIfReached(message.Mode)).AddTo(Subscriptions);
    }

    protected override void TriggerAfterInitData()
    {
        if (IsGoalReached)
        {
            UpdateProgress(1, notify: false);
        }
    }

    private void CountIfReached(GameplayMode mode) => AddProgress(mode == Mode && IsGoalReached ? 1 : 0);
}
