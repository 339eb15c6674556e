using Gameplay.Campaign;
using Gameplay.Mode.Campaign.Message;

namespace Gameplay.Mode.Campaign;

/// <summary>Opens the views that say how a battle ended. After a defeat, they include advice now and then.</summary>
public sealed class ResultHandler : ManagerModeCampaignSubscriber
{
    // Seconds that the hero's fall takes. The view of the defeat opens after it.
    private const float FallTime = 1.1f;

    private readonly LoseTipConfigData config = Singleton.Of<LoadResourceService>().LoadCsv<LoseTipConfigData>();
    private double nextTip;

    protected override void OpenModeCampaign()
    {
        nextTip = 0;
        foreach (var stage in CampaignService.UntoldStories)
        {
            TellLater(stage);
        }

        Listen<BossWinMessage>(() =>
        {
            var stage = CampaignService.GetCurrentStage();
            if (CampaignHelper.IsEndOfMap(stage))
            {
                Tell(stage);
            }
            else
            {
                After(FallTime, static () => UIService.OpenWinCampaignActivity().Forget());
            }
        });
        Listen<CampaignLoseMessage>(OnLose);
    }

    /// <summary>Shows the story of a land as soon as the player can see it.</summary>
    internal static void Tell(int stage)
    {
        CampaignService.KeepStory(stage);
        TellLater(stage);
    }

    // While the player is away or in another view, the story waits, if need be until the next start of the game.
    private static void TellLater(int stage) => Openings.Add(new Opening(OpeningTurn.story, stage, () =>
    {
        CampaignService.TellStory(stage);

        // Not awaited: if the story is closed before it could be read, it is added to the openings again.
        UIService.OpenActivityAsync(ActivityType.activity_campaign_win, args: stage).Forget();
        return Task.CompletedTask;
    })
    {
        ComesBeside = true,
        Passes = true,
        TellsOfWin = true,
    });

    private void OnLose()
    {
        var showTip = Clock.RealTime >= nextTip;
        if (showTip)
        {
            nextTip = Clock.RealTime + config.TimeDelayShowLoseTip;
        }

        After(Manager.Player!.CharacterStatsBridge.IsDead() ? FallTime : 0,
            () => UIService.OpenLoseCampaignActivity(showTip).Forget());
    }
}
