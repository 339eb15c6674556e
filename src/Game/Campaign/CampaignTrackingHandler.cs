using System.Globalization;
using Gameplay.Campaign;
using Gameplay.Mode.Campaign.Message;
using Player.Message;
using Tracking;

namespace Gameplay.Mode.Campaign;

/// <summary>
/// Reports to analytics how each battle ended, and at intervals the gold that the player got while a wave repeats after
/// a lost boss fight.
/// </summary>
public sealed class CampaignTrackingHandler : ManagerModeCampaignSubscriber, IUpdateRealTime
{
    private const float IdleReportInterval = 120;

    private BigNumber idleGoldEarn;
    private float idleReportTimer;

    private static bool IsWaveRepeating => CampaignService.CurrentWave == CampaignConstant.WAVE_LOOP;

    private static int HeroUsing => PlayerService.HeroService.GetHeroUsing();

    public void UpdateRealTime(float dt)
    {
        idleReportTimer = IsWaveRepeating ? idleReportTimer + dt : 0;
        if (idleReportTimer > IdleReportInterval)
        {
            idleReportTimer = 0;
            PushTrackingIdleEarn();
        }
    }

    protected override void OpenModeCampaign()
    {
        SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateRealTime(this);
        HandleTrackWave();
        Subscribe<GoldDropMessage>(OnGoldDrop);
        Subscribe<CampaignLoseMessage>(OnLoseBattle);

        // Called before the wave changes, so that the new report begins with the number of the repeated wave.
        Subscribe<ClickFightBossMessage>(OnClickFightBoss, SubscriberPriority.BeforeOthers);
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
        if (IsWaveRepeating)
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
        if (IsWaveRepeating)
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
