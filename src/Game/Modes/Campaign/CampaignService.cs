using Foundation.Singletons;
using Gameplay.Message;
using PlayerData;
using PubSub;
using PubSub.Scope;
using Tracking;

namespace Gameplay.Campaign;

/// <summary>The road from stage to stage: a beaten boss leads forward, a lost wave back.</summary>
public sealed class CampaignService() : PlayerServiceBase<PlayerCampaignCollection>(Saved.CampaignCollection)
{
    /// <summary>The wave of the present stage; see <see cref="CampaignConstant"/> for those below 1. It is never saved.</summary>
    public int CurrentWave { get; set; } = CampaignConstant.WAVE_MIN;

    public int GetCurrentStage() => Collection.CurrentStage;

    /// <summary>The farthest stage the player has reached.</summary>
    public int GetMaxStage() => Collection.MaxReachedStage;

    public bool IsReachedStage(int stage) => GetCurrentStage() >= stage;

    /// <summary>The boss of the stage is beaten.</summary>
    public void OnStageClear()
    {
        TrackingAppsFlyer(GetCurrentStage());
        var next = CampaignHelper.GetNextCampaignLevel(GetCurrentStage());
        var isFarther = next > GetMaxStage();
        GoTo(next, isWin: true);
        if (isFarther)
        {
            WorldMessenger.Pub<CampaignScope, CampaignReachMaxStage>(default);
        }
    }

    /// <summary>The hero was beaten by a wave.</summary>
    public void OnStageLose() => GoTo(CampaignHelper.GetPreviousCampaignLevel(GetCurrentStage()), isWin: false);

    /// <summary>Puts the player on a stage, as if it had never been farther.</summary>
    public void CheatState(int stageId)
    {
        Collection.MaxReachedStage = stageId;
        GoTo(stageId, isWin: true);
    }

    private static void TrackingAppsFlyer(int stageWin)
    {
        var service = Singleton.Of<AppsFlyerService>();
        switch (stageWin)
        {
            case 10101:
                service.LogEventCompleteCampaign1();
                break;
            case 10102:
                service.LogEventCompleteCampaign2();
                break;
            case 10103:
                service.LogEventCompleteCampaign3();
                break;
            case 10104:
                service.LogEventCompleteCampaign4();
                break;
            case 10105:
                service.LogEventCompleteCampaign5();
                break;
        }
    }

    private void GoTo(int stage, bool isWin)
    {
        Collection.CurrentStage = stage;
        Collection.MaxReachedStage = Math.Max(Collection.MaxReachedStage, stage);
        SavePlayerCollection();
        WorldMessenger.Pub<CampaignScope, CampaignStageChange>(new CampaignStageChange(isWin));
    }
}
