using Gameplay.Campaign;
using Gameplay.Mode.Campaign.Message;

namespace Gameplay.Mode.Campaign;

/// <summary>Opens the views that say how a battle ended. After some defeats, they contain tips.</summary>
public sealed class ResultHandler : ManagerModeCampaignSubscriber
{
    // Seconds from the death of the hero or a boss until the result is shown. By then the body lies on the ground.
    private const float FallTime = 1.1f;

    private readonly LoseTipConfigData config = Singleton.Of<LoadResourceService>().LoadCsv<LoseTipConfigData>();
    private double nextTipTime;

    protected override void OpenModeCampaign()
    {
        nextTipTime = 0;
        foreach (var stage in CampaignService.UnreadStories)
        {
            QueueStory(stage);
        }

        Subscribe<BossWinMessage>(() =>
        {
            var stage = CampaignService.GetCurrentStage();
            if (CampaignHelper.IsEndOfMap(stage))
            {
                ShowStory(stage);
            }
            else
            {
                After(FallTime, static () => UIService.OpenWinCampaignActivity().Forget());
            }
        });
        Subscribe<CampaignLoseMessage>(OnLose);
    }

    /// <summary>Shows the story that follows the last stage of a map, once the player is there to see it.</summary>
    internal static void ShowStory(int stage)
    {
        CampaignService.AddUnreadStory(stage);
        QueueStory(stage);
    }

    // While the player is away or in another view, the story waits, even until the next start of the game.
    private static void QueueStory(int stage) => PopupQueue.Add(new QueuedPopup(PopupPriority.story, stage, () =>
    {
        CampaignService.MarkStoryRead(stage);

        // Not awaited: if the story is closed before it could be read, it has to be queued again, and the queue ignores
        // a popup that is still opening.
        UIService.OpenActivityAsync(ActivityType.activity_campaign_win, args: stage).Forget();
        return Task.CompletedTask;
    })
    {
        OpensBesideSheet = true,
        ClosesByItself = true,
        WaitsForFightEnd = true,
    });

    private void OnLose()
    {
        var showsTip = Clock.RealTime >= nextTipTime;
        if (showsTip)
        {
            nextTipTime = Clock.RealTime + config.TimeDelayShowLoseTip;
        }

        After(Manager.Player!.CharacterStatsBridge.IsDead() ? FallTime : 0,
            () => UIService.OpenLoseCampaignActivity(showsTip).Forget());
    }
}
