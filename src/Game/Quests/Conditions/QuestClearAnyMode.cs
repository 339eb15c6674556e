using Gameplay;
using Gameplay.Mode.Campaign.Message;
using Gameplay.Mode.Message;
using PubSub.Scope;

namespace QuestBase;

/// <summary>Quests to win a number of campaign waves or of runs in a dungeon, on any level.</summary>
public sealed class QuestClearAnyMode : BaseQuest
{
    public override QuestType QuestType => QuestType.clear_any_mode;

    protected override void RegisterEvents()
    {
        WorldMessenger.Sub<CampaignScope, CampaignWinMessage>(() => CountWin(GameplayMode.campaign)).AddTo(Subscriptions);
        WorldMessenger.Sub<DungeonClearMessage>(message => CountWin(message.Mode)).AddTo(Subscriptions);
    }

    private void CountWin(GameplayMode mode) => AddProgress(mode == QuestData.QuestTarget.ToGameplayMode() ? 1 : 0);
}
