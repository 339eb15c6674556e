using System.Globalization;
using Gameplay.Campaign;
using Gameplay.Mode.Campaign.Message;
using Player.Message;
using Tracking;

namespace Gameplay.Mode.Campaign;

/// <summary>Reports how each battle ended, and at intervals the gold from the wave that repeats.</summary>
public sealed class CampaignTrackingHandler : ManagerModeCampaignSubscriber, IUpdateRealTime
{
    private const float IdleReportTime = 120;

    private BigNumber idleGoldEarn;
    private float timerUpdateTrackingIdleEarn;

    private static bool IsInLoop => CampaignService.CurrentWave == CampaignConstant.WAVE_LOOP;

    private static int HeroUsing => PlayerService.HeroService.GetHeroUsing();

    public void UpdateRealTime(float dt)
    {
        timerUpdateTrackingIdleEarn = IsInLoop ? timerUpdateTrackingIdleEarn + dt : 0;
        if (timerUpdateTrackingIdleEarn > IdleReportTime)
        {
            timerUpdateTrackingIdleEarn = 0;
            PushTrackingIdleEarn();
        }
    }

    protected override void OpenModeCampaign()
    {
        SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateRealTime(this);
        HandleTrackWave();
        Subscribe<GoldDropMessage>(OnGoldDrop);
        Subscribe<CampaignLoseMessage>(OnLoseBattle);

        // Called before the handler that changes the wave, so that the report begins with the repeated wave.
        Subscribe<ClickFightBossMessage>(OnClickFightBoss, 1);
        Subscribe<BossWinMessage>(static () => CampaignService.PushTracking(BattleEndResultEnum.win, 0));
        Subscribe<CampaignWinMessage>(HandleTrackWave);
        SubscribeWithoutScope<ChangeHeroMessage>(static message => CampaignService.OnChangeHeroToTracking(message.HeroTo));
    }

    protected override void CloseModeCampaign()
    {
        PushTrackingIdleEarn();
        CampaignService.PushTracking(BattleEndResultEnum.other, GetBossHealth());
        SingleBehaviour.Of<TimeUpdateService>().RemoveUpdateRealTime(this);
    }

    private float GetBossHealth() => Object.Get<EnemySpawner>()!.GetBossHealth();

    private void HandleTrackWave()
    {
        if (IsInLoop)
        {
            return;
        }

        PushTrackingIdleEarn();
        if (CampaignService.CurrentWave == CampaignConstant.WAVE_MIN)
        {
            CampaignService.StartNewTracking(HeroUsing);
        }
        else
        {
            CampaignService.ContinueOldTracking(HeroUsing);
        }
    }

    private void OnGoldDrop(GoldDropMessage message)
    {
        if (IsInLoop)
        {
            idleGoldEarn += message.GoldEarn;
        }
        else
        {
            CampaignService.UpdateTrackingGoldEarn(message.GoldEarn);
        }
    }

    private void OnLoseBattle(CampaignLoseMessage message) => CampaignService.PushTracking(
        BattleEndResultEnum.lose, message.LoseType == LoseType.Boss ? GetBossHealth() : 1);

    private void OnClickFightBoss()
    {
        CampaignService.StartNewTracking(HeroUsing);
        FirebaseButtonClickTracker.LogBattle(CampaignService.GetCurrentStage());
    }

    private void PushTrackingIdleEarn()
    {
        if (idleGoldEarn.IsGreaterThanZero())
        {
            FirebaseResourceTracker.LogEarnResource(
                new ResourceItem(ResourceType.money, (int)MoneyType.gold, idleGoldEarn), EarnSource.campaign_idle,
                CampaignService.GetCurrentStage().ToString(CultureInfo.InvariantCulture));
            idleGoldEarn = BigNumber.Zero;
        }
    }
}
