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
        WorldMessenger.Sub<CampaignScope, CampaignWinMessage>(() => Count(GameplayMode.campaign)).AddTo(Subscriptions);
        WorldMessenger.Sub<DungeonClearMessage>(message => Count(message.Mode)).AddTo(Subscriptions);
    }

    private void Count(GameplayMode mode) => Count(mode == QuestData.QuestTarget.ToGameplayMode() ? 1 : 0);
}
