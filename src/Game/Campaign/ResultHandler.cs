using Gameplay.Campaign;
using Gameplay.Mode.Campaign.Message;

namespace Gameplay.Mode.Campaign;

/// <summary>Tells the player how battles end. After a defeat there is advice too, but not each time.</summary>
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

    /// <summary>Tells the story of a land as soon as the player looks.</summary>
    internal static void Tell(int stage)
    {
        CampaignService.KeepStory(stage);
        TellLater(stage);
    }

    // Whoever looks elsewhere reads it later, and if need be at the next start.
    private static void TellLater(int stage) => Openings.Add(new Opening(OpeningTurn.story, stage, () =>
    {
        CampaignService.TellStory(stage);

        // Nobody waits until it has come: if it is cut short before, it asks for its turn again.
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
