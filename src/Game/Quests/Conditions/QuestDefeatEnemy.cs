using Character.Message;

namespace QuestBase;

/// <summary>Quests to beat a number of enemies in the campaign, bosses included.</summary>
public sealed class QuestDefeatEnemy : BaseQuest
{
    public override QuestType QuestType => QuestType.defeat_enemy;

    protected override void RegisterEvents()
    {
        if (QuestData.QuestTarget == QuestTarget.enemy_campaign)
        {
            WorldMessenger.Sub<EnemyCampaignDieMessage>(() => AddProgress()).AddTo(Subscriptions);
        }
    }
}
