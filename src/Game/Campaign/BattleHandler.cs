using Gameplay.Campaign;
using Gameplay.Mode.Campaign.Message;
using Gameplay.Mode.Message;
using PubSub.Scope;

namespace Gameplay.Mode.Campaign;

/// <summary>Decides what follows when the hero wins or loses a fight of the campaign.</summary>
public sealed class BattleHandler : ManagerModeCampaignSubscriber
{
    /// <summary>Called when the last enemy of a wave is dead: goes on to the next wave or stage.</summary>
    public void OnAllEnemyDead()
    {
        var wave = CampaignService.CurrentWave;
        var winType = wave switch
        {
            CampaignConstant.WAVE_BOSS => WinType.Boss,
            CampaignConstant.WAVE_LOOP => WinType.Loop,
            CampaignConstant.WAVE_MAX - 1 => WinType.BeforeBoss,
            _ => WinType.Normal,
        };
        switch (winType)
        {
            case WinType.Boss:
                Manager.EndFight(hasWon: true);
                WorldMessenger.Pub<CampaignScope, BossWinMessage>(default);
                CampaignService.OnStageClear();
                CampaignService.CurrentWave = CampaignConstant.WAVE_MIN;
                break;
            case WinType.BeforeBoss:
                CampaignService.CurrentWave = CampaignConstant.WAVE_BOSS;
                Manager.Player!.CharacterStatsBridge.ChangeHealthByPercent(1);
                break;
            case WinType.Normal:
                CampaignService.CurrentWave = wave + 1;
                break;
        }

        WorldMessenger.Pub<CampaignScope, CampaignWinMessage>(new CampaignWinMessage(winType));
    }

    /// <summary>Called when the hero is dead, or the time for the boss is over.</summary>
    public void OnLose()
    {
        if (CampaignService.CurrentWave == CampaignConstant.WAVE_BOSS)
        {
            CampaignService.CurrentWave = CampaignConstant.WAVE_LOOP;
            WorldMessenger.Pub<CampaignScope, CampaignLoseMessage>(new CampaignLoseMessage(LoseType.Boss));
            return;
        }

        CampaignService.OnStageLose();
        CampaignService.CurrentWave = CampaignConstant.WAVE_MIN;
        WorldMessenger.Pub<CampaignScope, CampaignLoseMessage>(new CampaignLoseMessage(LoseType.Normal));
    }

    protected override void OpenModeCampaign()
    {
        Subscribe<HeroRespawnMessage>(() => Manager.SpawnHero());
        Subscribe<CampaignWaveStartMessage>(StartWave);
        Subscribe<BossOutOfTimeMessage>(OnLose);
        Subscribe<BossInstanceIdMessage>(() => Manager.StartCountdown(
            PlayerService.EffectService.GetBossBattleTime(CampaignConstant.BOSS_FIGHT_TIME)));
    }

    private void StartWave()
    {
        Manager.StartWave();
        if (CampaignService.CurrentWave == CampaignConstant.WAVE_BOSS)
        {
            var boss = Singleton.Of<LoadResourceService>().LoadCsv<CampaignConfigData>()
                .GetBossSpawnData(CampaignService.GetCurrentStage());
            WorldMessenger.Pub<CampaignScope, SpawnBossMessage>(
                new SpawnBossMessage(boss.Enemies[0], boss.AttackStat, boss.HealthStat));
        }
    }
}
