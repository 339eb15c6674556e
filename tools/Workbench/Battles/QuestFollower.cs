using Character;
using Engine;
using Foundation.Singletons;
using PlayerData;
using PubSub;
using QuestBase;
using UnlockFeature;
using UnlockFeature.Message;

namespace Workbench;

/// <summary>Does what the chain of quests asks for, claims it, and notes what opens on the way.</summary>
internal sealed class QuestFollower
{
    // What takes a player's hand, and not the hero's, is done after this time.
    private const double HandTime = 60;

    private readonly List<string> news = [];
    private double since;

    public QuestFollower()
    {
        // They count from the first minute on.
        _ = Singleton.Of<UnlockFeatureService>();
        _ = PlayerService.IdleRewardService;
        WorldMessenger.Sub<UnlockNewFeatureMessage>(message => news.AddRange(message.FeatureTypes.Select(static feature => $"{feature}")));
    }

    /// <summary>What has opened since the last time.</summary>
    public string[] TakeNews()
    {
        string[] taken = [.. news];
        news.Clear();
        return taken;
    }

    /// <summary>Goes on with the present quest.</summary>
    public void Follow()
    {
        PlayerService.QuestService.DailyQuestService.ClaimAllQuest();
        var record = PlayerService.QuestService.GetCurrentMainQuest();
        if (record is { QuestState: QuestState.doing, BaseQuest: { } quest })
        {
            Do(record, quest.QuestData);
        }

        if (PlayerService.QuestService.IsCurrentMainQuestClaimable())
        {
            PlayerService.QuestService.ClaimMainQuest();
            since = Game.Current.Clock.Time;
        }
    }

    private void Do(PlayerQuestBase record, QuestData quest)
    {
        switch (quest)
        {
            case { QuestTarget: QuestTarget.campaign or QuestTarget.enemy_campaign }:
                break;
            case { QuestType: QuestType.enhance, QuestTarget: QuestTarget.stat }:
                PlayerService.PlayerStatsService.OnStatEnhance(
                    (StatType)quest.TargetId, quest.RequireNumber - record.QuestProgress);
                break;
            case { QuestType: QuestType.obtain_idle_reward }:
                PlayerService.IdleRewardService.OnClickClaimReward();
                break;
            case var _ when Game.Current.Clock.Time - since > HandTime:
                record.ToQuestState(QuestState.done_not_claim);
                break;
        }
    }
}
