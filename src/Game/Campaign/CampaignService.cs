using System.Globalization;
using Cheat;
using Enemy;
using Gameplay.Mode.Campaign.Message;
using PubSub.Scope;
using Tracking;

namespace Gameplay.Campaign;

/// <summary>
/// The player's progress in the campaign. A beaten boss leads to the next stage, and a lost wave to the previous one.
/// </summary>
public sealed class CampaignService() : PlayerServiceBase<PlayerCampaignCollection>(Saved.CampaignCollection)
{
    private CampaignTrackingBattleEndMemo? tracking;

    /// <summary>
    /// The wave of the current stage. <see cref="CampaignConstant"/> explains the values below 1. It is never saved.
    /// </summary>
    public int CurrentWave { get; set; } = CampaignConstant.WAVE_MIN;

    /// <summary>Whether the hero fights a big boss, or one is about to appear. False during the waves.</summary>
    public bool IsBigBossWave
    {
        get
        {
            var (resources, stage) = (Singleton.Of<LoadResourceService>(), GetCurrentStage());
            return CurrentWave == CampaignConstant.WAVE_BOSS && resources.LoadCsv<EnemyBaseStatData>().GetEnemyBaseStats(
                resources.LoadCsv<CampaignConfigData>().GetSpawnConfigData(stage).GetBoss(stage)).IsBig;
        }
    }

    public int GetCurrentStage() => Collection.CurrentStage;

    /// <summary>The farthest stage the player has reached.</summary>
    public int GetMaxStage() => Collection.MaxReachedStage;

    /// <summary>The last stages of the maps whose story the player hasn't read yet.</summary>
    public IReadOnlyList<int> UnreadStories => Collection.UnreadStories;

    public bool IsReachedStage(int stage) => GetCurrentStage() >= stage;

    /// <summary>Called when the boss of the stage is beaten. Moves the player to the next stage.</summary>
    public void OnStageClear()
    {
        TrackingAppsFlyer(GetCurrentStage());
        var nextStage = CampaignHelper.GetNextCampaignLevel(GetCurrentStage());
        MoveToStage(nextStage, Math.Max(nextStage, GetMaxStage()), isWin: true);
    }

    /// <summary>Called when the hero has lost to a wave. Moves the player to the previous stage.</summary>
    public void OnStageLose() =>
        MoveToStage(CampaignHelper.GetPreviousCampaignLevel(GetCurrentStage()), GetMaxStage(), isWin: false);

    /// <summary>Marks the story at the end of a map as unread.</summary>
    public void AddUnreadStory(int stage)
    {
        if (!Collection.UnreadStories.Contains(stage))
        {
            Collection.UnreadStories.Add(stage);
            SavePlayerCollection();
        }
    }

    /// <summary>Marks the story of a map as read.</summary>
    public void MarkStoryRead(int stage)
    {
        if (Collection.UnreadStories.Remove(stage))
        {
            SavePlayerCollection();
        }
    }

    /// <summary>
    /// Moves the player to a stage, which also becomes the farthest one. Used by gift codes and by developers.
    /// </summary>
    public void CheatState(int stageId)
    {
        if (!CampaignHelper.IsStage(stageId))
        {
            throw new CheatException($"There is no stage {stageId}");
        }

        MoveToStage(stageId, stageId, isWin: true);
        WorldMessenger.Pub<CampaignScope, CampaignJumpMessage>(default);
    }

    /// <summary>Begins the report of a battle. The previous report is dropped if it was not sent.</summary>
    public void StartNewTracking(int heroUsing)
    {
        tracking = new CampaignTrackingBattleEndMemo
        {
            StageId = GetCurrentStage(),
            StartWave = CurrentWave,
            MaxWave = CurrentWave,
            StartTime = TimeService.CurrentTime,
            LastStartTime = TimeService.CurrentTime,
        };
        tracking.HeroUsed.Add(heroUsing);
    }

    /// <summary>Continues the report of the battle on this stage, or begins one.</summary>
    public void ContinueOldTracking(int heroUsing)
    {
        if (tracking?.StageId != GetCurrentStage())
        {
            StartNewTracking(heroUsing);
            return;
        }

        tracking.HeroUsed.Add(heroUsing);
        tracking.MaxWave = CurrentWave;
        CountPlayTime(tracking);
    }

    public void OnChangeHeroToTracking(int heroUsing) => tracking?.HeroUsed.Add(heroUsing);

    public void UpdateTrackingGoldEarn(BigNumber goldAdd) => tracking?.UpdateGoldEarn(goldAdd);

    /// <summary>Sends the report of the battle, if one was begun.</summary>
    /// <param name="battleResult">How it ended.</param>
    /// <param name="bossHealthPercent">The share of its health that the boss had left, from 0 to 1.</param>
    public void PushTracking(BattleEndResultEnum battleResult, float bossHealthPercent)
    {
        if (tracking is not { } memo)
        {
            return;
        }

        tracking = null;
        CountPlayTime(memo);
        memo.BossRemainHp = bossHealthPercent;
        FirebaseBattleEndTracker.LogBattleEndCampaign(battleResult, memo);
        FirebaseResourceTracker.LogEarnResource(
            memo.GetGoldEarn(), EarnSource.campaign, memo.StageId.ToString(CultureInfo.InvariantCulture));
    }

    private static void CountPlayTime(CampaignTrackingBattleEndMemo memo)
    {
        var now = TimeService.CurrentTime;
        memo.PlayTime += (now - memo.LastStartTime).TotalSeconds;
        memo.LastStartTime = now;
    }

    private static void TrackingAppsFlyer(int stageWin)
    {
        var appsFlyer = Singleton.Of<AppsFlyerService>();
        switch (stageWin)
        {
            case 10101:
                appsFlyer.LogEventCompleteCampaign1();
                break;
            case 10102:
                appsFlyer.LogEventCompleteCampaign2();
                break;
            case 10103:
                appsFlyer.LogEventCompleteCampaign3();
                break;
            case 10104:
                appsFlyer.LogEventCompleteCampaign4();
                break;
            case 10105:
                appsFlyer.LogEventCompleteCampaign5();
                break;
        }
    }

    private void MoveToStage(int stage, int maxStage, bool isWin)
    {
        var isNewMaxStage = maxStage > GetMaxStage();
        Collection.CurrentStage = stage;
        Collection.MaxReachedStage = maxStage;
        SavePlayerCollection();
        WorldMessenger.Pub<CampaignScope, CampaignStageChange>(new CampaignStageChange(isWin));
        if (isNewMaxStage)
        {
            WorldMessenger.Pub<CampaignScope, CampaignReachMaxStage>(default);
        }
    }
}
